using System.Numerics;
using Coppermere.Gallery.Popups;
using Coppermere.Player;
using Custom;

namespace Coppermere.Gallery.Events;

/// <summary>The pass from the first star to the last prize.</summary>
internal static class PassExhibits
{
    public static IEnumerable<Exhibit> All =>
    [
        PopupExhibits.Open(PremiumPassPopup.Kind, "some levels are reached, some prizes taken", before: () => Reach(5, 5)),
        PopupExhibits.Open(PremiumPassPopup.Kind, "nothing is reached", "first", () => Reach(0, 0)),
        PopupExhibits.Open(PremiumPassPopup.Kind, "the golden prizes are open", "premium", () =>
        {
            Reach(11, 8);
            PremiumPassManager.Unlock();
        }),
        PopupExhibits.Open(PremiumPassPopup.Kind, "the last prizes wait", "end", () => Reach(PremiumPassManager.MaxPassLevel, 0)),
        PopupExhibits.Open(PremiumPassPopup.Kind, "a prize flies to the player", "claim", () => Reach(5, 5)).Click(new Vector2(-183, 150)) with { Seconds = 4 },
        PopupExhibits.Open(PremiumPassPopup.Kind, "what it is about", "info", () => Reach(5, 5)).Click(new Vector2(112, 384)) with { Seconds = 3 },
        PopupExhibits.Open(PremiumPassBuyPopup.Kind, "what the money brings"),
        PopupExhibits.Open(PremiumPassBuyPopup.Kind, "the lock has sprung open", "bought", PremiumPassManager.Unlock),
    ];

    private static void Reach(int level, int stars)
    {
        PlayerInfo.Clear(PremiumPassManager.Instance.Plan.UnlockLevel);
        PremiumPassManager.Restore(stars, level, [.. Enumerable.Range(0, Math.Max(0, level - 2))], [], isPremium: false);
    }
}
