import { Screen } from '#/core/controls';
import { useRouteParams } from '#/core/navigation/routeParams';
import { coming } from '#/core/shell/ComingScreen';
import { ReportQc } from '#/qc/ReportQc';

const Coming = coming('智能体');

export default function Agent() {
  const { id } = useRouteParams<'id'>();
  if (id !== 'imaging') return <Coming />;
  return (
    <Screen title="报告质控">
      <ReportQc />
    </Screen>
  );
}
