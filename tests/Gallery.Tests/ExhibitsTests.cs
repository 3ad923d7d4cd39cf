using System.Globalization;
using Coppermere.Stage;
using Coppermere.Stage.Desktop;
using Custom;
using VelModule.Localization;
using VelModule.Lynxwood;

namespace Coppermere.Gallery.Tests;

public sealed class ExhibitsTests
{
    private const int Steps = 180;

    [Test]
    public void All_exhibits_run_for_some_seconds_without_errors()
    {
        using var log = new ErrorLog();
        var errors = new Dictionary<string, string>();
        var exhibits = All()
            .Where(exhibit => !exhibit.Name.StartsWith("picture/", StringComparison.Ordinal) && !IsSkippedLevel(exhibit) && !IsTranslation(exhibit));
        foreach (var exhibit in exhibits)
        {
            Show(exhibit, world => world.Drawing.Paint(new()));
            if (log.Errors.TryDequeue(out var firstError)) errors.Add(exhibit.Name, firstError);
            log.Errors.Clear();
        }
        Assert.That(errors, Is.Empty);
    }

    [Test]
    public void Names_are_unique() => Assert.That(All().Select(exhibit => exhibit.Name), Is.Unique);

    [Test]
    public void Every_popup_has_an_exhibit()
    {
        var all = All();
        Assert.That(AllPopups.Kinds.Where(kind => Exhibits.Find(all, "popup/" + kind.Name) is null), Is.Empty);
    }

    [Test]
    public void Escape_closes_every_popup()
    {
        const int MaxPopups = 8; // maximum number of popups that an exhibit opens one after another
        string[] permanent =
        [
            "popup/SyncDataSelectPopup/on-booting", // stays open, because the game can't start until the player has chosen one of two saved games
            "popup/StoreUpdatePopup/must", // stays open, because this version of the game can't be used anymore
        ];
        var stillOpen = new List<string>();
        foreach (var exhibit in All().Where(exhibit => exhibit.Popup is not (null or nameof(TutorialPopup)) && !permanent.Contains(exhibit.Name)))
        {
            Show(exhibit, world =>
            {
                for (var i = 0; i < MaxPopups && PopupManager.CurrentPopup is not null; i++)
                {
                    world.Input.ReportKeyDown(Key.Escape);
                    world.Input.ReportKeyUp(Key.Escape);
                    Step(world);
                }
                if (PopupManager.CurrentPopup is { } popup) stillOpen.Add($"{exhibit.Name}: {popup.GetName()}");
            });
        }
        Assert.That(stillOpen, Is.Empty);
    }

    // All levels would take minutes, so only every tenth numbered level is tested. Episodes are skipped, because they show the same levels.
    private static bool IsSkippedLevel(Exhibit exhibit) =>
        exhibit.Name.Split('/') is ["level" or "episode", var name] && int.TryParse(name, CultureInfo.InvariantCulture, out var number) && number % 10 != 0;

    // Whether the exhibit shows a translated popup. These exhibits are skipped, because TextFitTests opens them.
    private static bool IsTranslation(Exhibit exhibit) =>
        Enum.TryParse<SystemLanguage>(exhibit.Name.Split('/')[^1], out var language) && language != SystemLanguage.English;

    private static Exhibit[] All()
    {
        using var world = new World();
        GameContent.Open(world);
        return [.. Exhibits.All(world.Pictures)];
    }

    private static void Show(Exhibit exhibit, Action<World> check)
    {
        using var world = new World();
        GameContent.Open(world);
        exhibit.Show(world);
        Step(world);
        check(world);
    }

    private static void Step(World world)
    {
        for (var i = 0; i < Steps; i++) world.Step();
    }
}
