/*
 * Shows doctors who wait for approval above the list of approved ones. One `useConsole` load
 * supplies both groups, so an action that reloads the data can move a doctor from one group to the
 * other. The cards run their actions through the shared `perform`, with the doctor's id as
 * subject, and the same id tells each card whether it is busy.
 */
import { ActionRow } from '#/console/kit/ActionRow';
import { ConsoleList } from '#/console/kit/ConsoleList';
import { orDash } from '#/console/kit/texts';
import { type ConsoleScreen, useConsole } from '#/console/kit/useConsole';
import { Actions, Button, Card, Txt } from '#/core/controls';
import { joinWithDots } from '#/core/text/joinTexts';
import { approveAction, changePasswordAction, type DoctorApplication, loadDoctors, rejectAction } from './doctors';

export function AdminDoctors() {
  // There is nothing to filter, so the filter is an empty object and the data load at the start
  // and after actions.
  const screen = useConsole({}, loadDoctors);
  // Until the first load finishes, `pending` is undefined and its count appears as a dash. It gets
  // no default, unlike `approved`, so that "no applications" appears only when an empty list has
  // really arrived.
  const { pending, approved = [] } = screen.latest?.reply ?? {};
  return (
    <ConsoleList
      title="医生审批"
      screen={screen}
      lead={
        <>
          <Txt kind="detail">{`待审核 ${orDash(pending?.length)} 位。通过时在这里设初始密码，再把手机号和密码告诉医生。`}</Txt>
          {pending?.length === 0 ? <Txt kind="caption">没有待审核的医生申请。</Txt> : null}
          {pending?.map(doctor => (
            <Applicant key={doctor.id} doctor={doctor} screen={screen} />
          ))}
          <Txt kind="detail">{`已认证 ${approved.length} 位`}</Txt>
        </>
      }
      items={approved}
      keyOf={doctor => doctor.id}
      renderItem={doctor => <ApprovedDoctor doctor={doctor} screen={screen} />}
    />
  );
}

/**
 * The cards get the whole screen object, since they need both `perform` and `busySubjects`.
 */
type CardProps = { doctor: DoctorApplication; screen: ConsoleScreen };

const Name = ({ name, note }: { name: string; note: string }) => (
  <Txt kind="strong">
    {name} <Txt kind="caption">{note}</Txt>
  </Txt>
);

/**
 * Missing details are left out, and 0 years count as not given. A missing phone number is shown in
 * the danger colour, because the doctor logs in with it.
 */
function Applicant({ doctor, screen }: CardProps) {
  const { id, name, title, hospital, department, years, phone, license_no } = doctor;
  const subject = String(id);
  // `perform` blocks a repeat of the same action only, and approving and rejecting have different
  // labels. The shared subject makes both buttons react while either runs: approve shows loading
  // and reject is disabled.
  const busy = screen.busySubjects.includes(subject);
  const [approve, reject] = [approveAction(doctor), rejectAction(doctor)];
  return (
    <Card gap={6}>
      <Name name={name} note={title} />
      <Txt kind="detail">{joinWithDots(hospital, department, years !== 0 && `从业${years}年`)}</Txt>
      <Txt kind="caption" selectable color={phone ? undefined : 'danger'}>
        {phone ? `手机号 ${phone}` : '未填手机号，无法登录'}
      </Txt>
      {license_no ? (
        <Txt kind="caption" selectable>
          执业证 {license_no}
        </Txt>
      ) : null}
      <Actions>
        <Button small label={approve.label} loading={busy} onPress={() => screen.perform(approve, subject)} />
        <Button
          small
          kind="danger"
          label={reject.label}
          disabled={busy}
          onPress={() => screen.perform(reject, subject)}
        />
      </Actions>
    </Card>
  );
}

/**
 * Approved doctors have one action, changing the password. A doctor without a password is marked
 * beside the title, so staff can see who still needs one.
 */
function ApprovedDoctor({ doctor, screen }: CardProps) {
  const { id, name, title, hospital, department, phone, has_password } = doctor;
  // Must be the same text that goes to `perform`, because `busySubjects` is searched for it.
  const subject = String(id);
  return (
    <Card gap={6}>
      <Name name={name} note={has_password ? title : `${title}  · 未设密码`} />
      <Txt kind="detail">{joinWithDots(hospital, department)}</Txt>
      <Txt kind="caption" selectable>
        {phone ? `登录手机号 ${phone}` : '未填手机号'}
      </Txt>
      <ActionRow
        actions={[changePasswordAction(doctor)]}
        subject={subject}
        perform={screen.perform}
        disabled={screen.busySubjects.includes(subject)}
      />
    </Card>
  );
}
