using System.Numerics;
using Coppermere.Gallery.Popups;
using Coppermere.Player;
using Coppermere.Stage;
using Custom;

namespace Coppermere.Gallery.Events;

/// <summary>What goes on beside the levels, each in its states.</summary>
internal static class EventExhibits
{
    private static readonly Vector2 Spin = new(0, -518); // where the wheel has its button

    public static IEnumerable<Exhibit> All =>
    [
        PopupExhibits.Open(DailySpinPopup.Kind, "the free spin of the day waits", null, before: () => PlayerInfo.Clear(30)) with { Name = "event/wheel" },
        PopupExhibits.Open(DailySpinPopup.Kind, "it has been used; more are sold", null, before: UseSpin) with { Name = "event/wheel/used" },
        Turn(PopupExhibits.Open(DailySpinPopup.Kind, "it clicks past its pegs, slows, trembles and stops, and the prize grows out of it", null, before: () => PlayerInfo.Clear(30))),
    ];

    private static void UseSpin()
    {
        PlayerInfo.Clear(30);
        DailySpinManager.Spin();
    }

    private static Exhibit Turn(Exhibit wheel) => wheel with
    {
        Name = "event/wheel/turning",
        Show = world =>
        {
            wheel.Show(world);
            Press(world).Forget();
        },
        Seconds = 8,
    };

    private static async Task Press(World world)
    {
        await world.Waits.Seconds(1);
        var button = world.Scenes.Active.Root.FindBelow<Canvas>()!.Thing.PointToWorld(Spin);
        world.Input.ReportDown(button);
        world.Input.ReportUp(button);
    }
}
