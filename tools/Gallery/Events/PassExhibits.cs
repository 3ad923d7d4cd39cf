/*
 * Lists the exhibits of the premium pass and of the popup that sells it. Reach puts the player at
 * a level of the pass with a number of stars, and the exhibits then open the popup, some with a
 * click on a prize or button.
 */
using System.Numerics;
using Coppermere.Gallery.Popups;
using Coppermere.Player;
using Custom;

namespace Coppermere.Gallery.Events;

internal static class PassExhibits
{
    public static IEnumerable<Exhibit> All =>
    [
        PopupExhibits.Open(PremiumPassPopup.Kind, "some levels reached, some prizes claimed", before: () => Reach(5, 5)),
        PopupExhibits.Open(PremiumPassPopup.Kind, "no progress yet", "first", () => Reach(0, 0)),
        PopupExhibits.Open(PremiumPassPopup.Kind, "the premium prizes are unlocked", "premium", () =>
        {
            // Reach restores a pass that is not premium, so Unlock has to follow it.
            Reach(11, 8);
            PremiumPassManager.Unlock();
        }),
        PopupExhibits.Open(PremiumPassPopup.Kind, "the last prizes can be claimed", "end", () => Reach(PremiumPassManager.MaxPassLevel, 0)),
        PopupExhibits.Open(PremiumPassPopup.Kind, "a prize flies to the player", "claim", () => Reach(5, 5)).Click(new Vector2(-183, 150)) with { Seconds = 4 },
        PopupExhibits.Open(PremiumPassPopup.Kind, "the explanation", "info", () => Reach(5, 5)).Click(new Vector2(112, 384)) with { Seconds = 3 },
        PopupExhibits.Open(PremiumPassBuyPopup.Kind, "the contents of the premium pass"),
        PopupExhibits.Open(PremiumPassBuyPopup.Kind, "the pass was bought, and the lock opens", "bought", PremiumPassManager.Unlock),
    ];

    private static void Reach(int level, int stars)
    {
        PlayerInfo.Clear(PremiumPassManager.Instance.Plan.UnlockLevel);
        // Marks the prizes up to two levels back as claimed: level 5 gives the indexes 0, 1 and 2.
        // Range throws on a negative count, so Max keeps levels 0 and 1 at an empty list.
        PremiumPassManager.Restore(stars, level, [.. Enumerable.Range(0, Math.Max(0, level - 2))], [], isPremium: false);
    }
}
