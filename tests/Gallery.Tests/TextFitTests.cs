using Coppermere.Stage;
using Coppermere.Stage.Desktop;
using VovUzorudid.Store;

namespace Coppermere.Gallery.Tests;

public sealed class TextFitTests
{
    private const float Slack = 1;

    /// <summary>In each state of each popup, and then for a player who owns more than anybody ever will.</summary>
    [Test]
    public void No_text_is_larger_than_its_place()
    {
        var faults = new SortedSet<string>();
        foreach (var exhibit in All().Where(exhibit => exhibit.Name.Split('/')[0] is "popup" or "event"))
        {
            using var world = new World();
            GameContent.Open(world);
            exhibit.Show(world);
            Look(exhibit, world, faults);
            foreach (var item in Wallet.Inventory) Wallet.Gain(item.Id, item.Id == "coin" ? 9_999_999 : 999, "test");
            Look(exhibit, world, faults);
        }

        Assert.That(faults, Is.Empty);
    }

    private static void Look(Exhibit exhibit, World world, SortedSet<string> faults)
    {
        for (var i = 0; i < 150; i++) world.Step();
        foreach (var label in (Label[])[.. world.Scenes.Lasting.Root.FindAllBelow<Label>(), .. world.Scenes.Active.Root.FindAllBelow<Label>()])
        {
            if (label is not { Text.Length: > 0, Thing.Box.Size: var place }) continue;
            if (label.Extent.X > place.X + Slack || label.Extent.Y > place.Y + Slack)
                faults.Add($"{exhibit.Name}: \"{label.Text}\" takes {label.Extent:0} of {place:0}");
        }
    }

    private static Exhibit[] All()
    {
        using var world = new World();
        GameContent.Open(world);
        return [.. Exhibits.All(world.Pictures)];
    }
}
