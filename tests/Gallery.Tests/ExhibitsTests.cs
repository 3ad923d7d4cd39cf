using System.Globalization;
using Coppermere.Stage;
using Coppermere.Stage.Desktop;
using Custom;

namespace Coppermere.Gallery.Tests;

public sealed class ExhibitsTests
{
    private const int Steps = 180;

    [Test]
    public void Everything_can_be_shown_for_some_seconds()
    {
        using var log = new ErrorLog();
        var faults = new Dictionary<string, string>();
        foreach (var exhibit in All().Where(exhibit => !exhibit.Name.StartsWith("picture/", StringComparison.Ordinal) && !IsBetweenTens(exhibit)))
        {
            Show(exhibit);
            if (log.Errors.TryDequeue(out var first)) faults.Add(exhibit.Name, first);
            log.Errors.Clear();
        }
        Assert.That(faults, Is.Empty);
    }

    [Test]
    public void Names_are_never_given_twice() => Assert.That(All().Select(exhibit => exhibit.Name), Is.Unique);

    [Test]
    public void Every_popup_is_found_by_its_name()
    {
        var all = All();
        Assert.That(AllPopups.Kinds.Where(kind => Exhibits.Find(all, "popup/" + kind.Name) is null), Is.Empty);
    }

    // Of the numbered levels every tenth is enough, and episodes show them again: hundreds would take minutes.
    private static bool IsBetweenTens(Exhibit exhibit) =>
        exhibit.Name.Split('/') is ["level" or "episode", var name] && int.TryParse(name, CultureInfo.InvariantCulture, out var number) && number % 10 != 0;

    private static Exhibit[] All()
    {
        using var world = new World();
        GameContent.Open(world);
        return [.. Exhibits.All(world.Pictures)];
    }

    private static void Show(Exhibit exhibit)
    {
        using var world = new World();
        GameContent.Open(world);
        exhibit.Show(world);
        for (var i = 0; i < Steps; i++) world.Step();
        world.Drawing.Paint(new());
    }
}
