/*
 * Gathers the exhibits of all subjects into one sequence and finds one of them by its name. All
 * joins the lists of the subjects, and a caller passes the result to Find as an array. Building
 * the list creates just the descriptions; an exhibit does its work when its Show is called.
 */
using Coppermere.Gallery.Board;
using Coppermere.Gallery.Editor;
using Coppermere.Gallery.Events;
using Coppermere.Gallery.Interface;
using Coppermere.Gallery.Map;
using Coppermere.Gallery.Old;
using Coppermere.Gallery.Play;
using Coppermere.Gallery.Popups;
using Coppermere.Gallery.Screens;
using Coppermere.Gallery.Shell;
using Coppermere.Gallery.Social;
using Coppermere.Gallery.Stage;
using Coppermere.Gallery.Store;
using Coppermere.Gallery.Testing;
using Coppermere.Stage;

namespace Coppermere.Gallery;

/// <summary>All exhibits of the gallery. Add new exhibits here or to the list of their subject.</summary>
internal static class Exhibits
{
    /// <summary>Finds an exhibit by its name. For popups, the name of the popup is enough, as in "popup/DailySpinPopup".</summary>
    public static Exhibit? Find(Exhibit[] all, string name) =>
        Array.Find(all, exhibit => exhibit.Name == name) ?? Array.Find(all, exhibit => exhibit.Popup is { } popup && name == "popup/" + popup);

    /// <summary>
    /// The order matters to Find, which returns the first match: if several exhibits open the same
    /// popup, "popup/" and its name leads to the earliest. The lists for win streak, treasure hunt
    /// and rankings are missing here because EventExhibits.All includes them; adding them again
    /// would duplicate their names.
    /// </summary>
    public static IEnumerable<Exhibit> All(Pictures pictures) =>
    [
        .. PictureExhibits.All(pictures),
        .. TextExhibits.All,
        .. InterfaceExhibits.All,
        .. RewardExhibits.All,
        .. MaskExhibits.All,
        .. MotionExhibits.All,
        .. ClipExhibits.All,
        .. BoardExhibits.All,
        .. LevelExhibits.All,
        .. EffectExhibits.All,
        .. PlayExhibits.All,
        .. TutorialExhibits.All,
        .. MapExhibits.All,
        .. AbilityExhibits.All,
        .. PopupExhibits.All,
        .. PrivacyExhibits.All,
        .. VideoExhibits.All,
        .. StoreExhibits.All,
        .. EventExhibits.All,
        .. PiggyBankExhibits.All,
        .. SocialExhibits.All,
        .. PassExhibits.All,
        .. ShellExhibits.All,
        .. EditorExhibits.All,
        .. TesterExhibits.All,
        .. OldExhibits.All,
        new("screens/pages", "two pages and their transitions", PagesDemo.Show),
        new("screens/popups", "stacked and queued popups, and their answers", PopupsDemo.Show),
        new("screens/lock", "the screen while the player has to wait", ScreenLockDemo.Show),
        new("screens/pool", "three hundred fruits from an object pool", PoolDemo.Show, Seconds: 5),
    ];
}
