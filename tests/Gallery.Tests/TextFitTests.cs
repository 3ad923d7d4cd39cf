using Coppermere.Stage;
using Coppermere.Stage.Desktop;
using VovUzorudid.Store;

namespace Coppermere.Gallery.Tests;

public sealed class TextFitTests
{
    private const float Slack = 1;

    /// <summary>Checks each state of each popup, first normally and then with extremely large possessions.</summary>
    [Test]
    public void All_texts_fit_into_their_boxes()
    {
        var faults = new SortedSet<string>();
        foreach (var exhibit in All().Where(exhibit => exhibit.Name.Split('/')[0] is "popup" or "event"))
        {
            using var world = new World();
            GameContent.Open(world);
            exhibit.Show(world);
            FindOverflows(exhibit, world, faults);
            foreach (var item in Wallet.Inventory) Wallet.Gain(item.Id, item.Id == "coin" ? 9_999_999 : 999, "test");
            FindOverflows(exhibit, world, faults);
        }

        Assert.That(faults, Is.Empty);
    }

    private static void FindOverflows(Exhibit exhibit, World world, SortedSet<string> faults)
    {
        for (var i = 0; i < 150; i++) world.Step();
        foreach (var label in (Label[])[.. world.Scenes.Persistent.Root.FindAllBelow<Label>(), .. world.Scenes.Active.Root.FindAllBelow<Label>()])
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
