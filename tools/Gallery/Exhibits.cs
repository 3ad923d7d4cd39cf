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

/// <summary>All that can be looked at. Who makes something that needs eyes adds it here, or to its subject.</summary>
internal static class Exhibits
{
    /// <summary>By its name. A popup is also found by its own alone, wherever it hangs: "popup/DailySpinPopup".</summary>
    public static Exhibit? Find(Exhibit[] all, string name) =>
        Array.Find(all, exhibit => exhibit.Name == name) ?? Array.Find(all, exhibit => exhibit.Popup is { } popup && name == "popup/" + popup);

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
        .. LessonExhibits.All,
        .. MapExhibits.All,
        .. AbilityExhibits.All,
        .. PopupExhibits.All,
        .. PrivacyExhibits.All,
        .. FilmExhibits.All,
        .. StoreExhibits.All,
        .. EventExhibits.All,
        .. PiggyBankExhibits.All,
        .. SocialExhibits.All,
        .. PassExhibits.All,
        .. ShellExhibits.All,
        .. EditorExhibits.All,
        .. TesterExhibits.All,
        .. OldExhibits.All,
        new("screens/pages", "two pages that change by a button", PagesDemo.Show),
        new("screens/popups", "popups that open on top of each other, queue and answer", PopupsDemo.Show),
        new("screens/lock", "the player waits", ScreenLockDemo.Show),
        new("screens/pool", "three hundred fruits, lent and given back", PoolDemo.Show, Seconds: 5),
    ];
}
