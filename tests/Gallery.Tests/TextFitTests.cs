using Coppermere.Stage;
using Coppermere.Stage.Desktop;
using VovUzorudid.Store;

namespace Coppermere.Gallery.Tests;

public sealed class TextFitTests
{
    private const float Tolerance = 1; // interface units by which a text may be larger than its box

    /// <summary>Checks each state of each popup twice: as it opens, and after the player has received very many of each item.</summary>
    [Test]
    public void All_texts_fit_into_their_boxes()
    {
        var overflows = new SortedSet<string>();
        foreach (var exhibit in All().Where(exhibit => exhibit.Name.Split('/')[0] is "popup" or "event"))
        {
            using var world = new World();
            GameContent.Open(world);
            exhibit.Show(world);
            FindOverflows(exhibit, world, overflows);
            foreach (var item in Wallet.Inventory) Wallet.Gain(item.Id, item.Id == "coin" ? 9_999_999 : 999, "test");
            FindOverflows(exhibit, world, overflows);
        }

        Assert.That(overflows, Is.Empty);
    }

    private static void FindOverflows(Exhibit exhibit, World world, SortedSet<string> overflows)
    {
        for (var i = 0; i < 150; i++) world.Step();
        foreach (var label in (Label[])[.. world.Scenes.Persistent.Root.FindAllBelow<Label>(), .. world.Scenes.Active.Root.FindAllBelow<Label>()])
        {
            if (label is not { Text.Length: > 0, Thing.Box.Size: var box }) continue;
            if (label.Extent.X > box.X + Tolerance || label.Extent.Y > box.Y + Tolerance)
                overflows.Add($"{exhibit.Name}: \"{label.Text}\" has the size {label.Extent:0}, but its box only {box:0}");
        }
    }

    private static Exhibit[] All()
    {
        using var world = new World();
        GameContent.Open(world);
        return [.. Exhibits.All(world.Pictures)];
    }
}
