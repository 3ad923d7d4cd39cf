using System.Text;
using Coppermere.Content;

namespace Coppermere.Player.Tests;

public sealed class EventPlanTests : NewPlayer
{
    [TestCase("E 7 on", true)]
    [TestCase("E 8 on", false)]
    [TestCase("E 7 off", false)]
    [TestCase("E 7 on 2030-01-01 2030-01-02", true)]
    [TestCase("E 7 on 2030-01-02 2030-02-01", false)]
    [TestCase("E 7 on 2029-12-01 2030-01-01", false, Description = "the end is the first day after the event")]
    [TestCase("E seven on", false)]
    [TestCase("E 7 on 2029-12-01 2030-02-30", false)]
    [TestCase("", false)]
    public void Table_decides_when_events_open_and_damaged_rows_affect_no_others(string row, bool isOpen)
    {
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]> { [EventPlan.Path] = Encoding.UTF8.GetBytes($"# events\n{row}\nOther 1 on") });
        PlayerInfo.Clear(7);
        Assert.That((EventPlan.Of("E").IsOpen, EventPlan.Of("Other").IsOpen), Is.EqualTo((isOpen, true)));
    }

    [Test]
    public void Every_event_is_registered_and_has_a_row_in_the_table()
    {
        var kinds = typeof(EventController).Assembly.GetTypes().Where(type => !type.IsAbstract && type.IsSubclassOf(typeof(EventController)));
        Assert.That(kinds.Except(EventController.ManagedEvents.Select(controller => controller.GetType())), Is.Empty);
        var withoutRow = EventController.ManagedEvents.Where(controller => controller.Plan.UnlockLevel == int.MaxValue);
        Assert.That(withoutRow.Select(controller => controller.Name), Is.Empty);
    }

    [TestCase(true, false)]
    [TestCase(false, true)]
    public void Testers_can_open_weekly_events_on_any_day(bool isDeploy, bool isOpen)
    {
        GoTo(DayOfWeek.Sunday);
        PlayerInfo.Clear(50);
        Define.IsDeploy = isDeploy;
        CandyDayManager.TestCandyDay = GoldTicketManager.TestGoldTicket = true;
        GoldTicketManager.Instance.OnGameStart();
        Assert.That((CandyDayManager.Instance.IsOpen, GoldTicketManager.Instance.GetCurrentStatus() == EventController.Status.NORMAL),
            Is.EqualTo((isOpen, isOpen)));
    }
}
