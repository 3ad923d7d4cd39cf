using System.Numerics;
using Coppermere.Stage;

namespace Coppermere.Bake.Tests;

public sealed class BakingTests
{
    private string _root;
    private string _art;
    private string _baked;

    [SetUp]
    public void CreateFolders()
    {
        _root = Directory.CreateTempSubdirectory("bake").FullName;
        _art = Directory.CreateDirectory(Path.Combine(_root, "toys")).FullName;
        _baked = Path.Combine(_root, "baked");
    }

    [Test]
    public void Transparent_edges_are_cropped_without_moving_the_drawing()
    {
        Draw("ball", "number at 7,8");

        var (atlas, ball) = Bake("ball");

        Assert.Multiple(() =>
        {
            Assert.That(ball.Size, Is.EqualTo(new Vector2(20, 10)));
            Assert.That(ball.Inset, Is.EqualTo(new Rect(3, 4, 5, 4)));
            Assert.That(ball.MarkedPoints, Is.EqualTo(new[] { new Vector2(7, 2) }));
            Assert.That(CornerOf(ball, atlas), Is.EqualTo(new byte[] { 128, 0, 0, 128 }).Within(1), "multiplied by its opacity");
        });
    }

    [Test]
    public void Landscapes_with_a_rounded_size_are_opaque_up_to_their_edges()
    {
        var file = Path.Combine(_art, "meadow.svg");
        File.WriteAllText(file, """<svg xmlns="http://www.w3.org/2000/svg" width="2" height="1625"><rect width="2" height="1625" fill="#008000"/></svg>""");

        var meadow = Painting.FromSvg(file);

        Assert.That((meadow.Size.Height, meadow.Pixels[^1]), Is.EqualTo((2438, 255)), "1.5 pixels for each unit");
    }

    [Test]
    public void Stretchable_drawings_keep_their_size_and_borders()
    {
        Draw("panel", "nine-slice: left 1, top 2, right 3, bottom 4 (of 20 x 10)");

        var (_, panel) = Bake("panel");

        Assert.Multiple(() =>
        {
            Assert.That(panel.Border, Is.EqualTo(new Border(Left: 1, Bottom: 4, Right: 3, Top: 2)));
            Assert.That(panel.Inset, Is.EqualTo(new Rect(0, 0, 20, 10)));
        });
    }

    [Test]
    public void Layers_keep_their_size_and_their_color_changes()
    {
        Draw("snow", "over meadow, whose colours change: #FF0000>#FFFFFF #00FF00>#0000FF.");

        var (_, snow) = Bake("snow");

        Assert.Multiple(() =>
        {
            Assert.That(snow.Inset, Is.EqualTo(new Rect(0, 0, 20, 10)));
            Assert.That((snow.BasePicture!.Name, snow.BasePicture.Changes), Is.EqualTo(("meadow", new[] { "#FF0000>#FFFFFF", "#00FF00>#0000FF" })));
        });
    }

    [Test]
    public void Listed_drawings_also_get_a_gray_version()
    {
        Draw("ball", "");
        File.WriteAllText(Path.Combine(_art, Baking.GrayList), "ball\n");

        var (atlas, gray) = Bake("ball" + Pictures.GraySuffix);

        var corner = CornerOf(gray, atlas);
        Assert.That(corner[0], Is.EqualTo(corner[1]).And.EqualTo(corner[2]).And.GreaterThan(0));
    }

    [Test]
    public void Drawings_listed_together_share_a_page()
    {
        string[] names = ["apple", "bit_1", "bit_2", "cube", "zebra"];
        foreach (var name in names) Draw(name, "");
        File.WriteAllText(Path.Combine(_art, Baking.TogetherList), "zebra bit_*\n");

        Baking.Refresh(_art, _baked, isAlwaysLoaded: true);

        var pages = ReadAtlas().Pictures.ToDictionary(picture => picture.Name, picture => picture.Page);
        Assert.That(Array.ConvertAll(names, name => pages[name] == pages["zebra"]), Is.EqualTo(new[] { false, true, true, false, true }));
    }

    [TestCase(Baking.GrayList)]
    [TestCase(Baking.TogetherList)]
    public void Unknown_drawings_in_lists_are_reported_with_their_line(string list)
    {
        Draw("ball", "");
        File.WriteAllText(Path.Combine(_art, list), "ball\nbell\n");

        Assert.That(
            () => Baking.Refresh(_art, _baked, isAlwaysLoaded: true),
            Throws.InstanceOf<FormatException>().With.Message.EndsWith($"{list}: Line 2: There is no drawing named bell."));
    }

    [Test]
    public void Only_changed_folders_are_baked_again()
    {
        Draw("ball", "");
        Draw("cube", "");
        Assert.That(Baking.Refresh(_art, _baked, isAlwaysLoaded: true), "new");
        Assert.That(Baking.Refresh(_art, _baked, isAlwaysLoaded: true), Is.False, "unchanged");

        Draw("ball", "3,4");
        Assert.That(Baking.Refresh(_art, _baked, isAlwaysLoaded: true), "changed");

        File.Delete(Path.Combine(_art, "cube.svg"));
        Assert.That(Baking.Refresh(_art, _baked, isAlwaysLoaded: true), "removed");
        Assert.That(ReadAtlas().Pictures.Select(picture => picture.Name), Is.EqualTo(new[] { "ball" }));
    }

    [Test]
    public void Atlases_of_deleted_folders_are_deleted()
    {
        Draw("ball", "");
        Baking.Refresh(_art, _baked, isAlwaysLoaded: true);
        var files = Directory.GetFiles(_baked);

        Baking.DeleteOld(_baked, ["toys"]);
        Assert.That(Directory.GetFiles(_baked), Is.EquivalentTo(files));

        Baking.DeleteOld(_baked, ["tools"]);
        Assert.That(Directory.GetFiles(_baked), Is.Empty);
    }

    [Test]
    public void Compressed_files_are_required_for_players_and_reused_for_development()
    {
        Draw("ball", "");
        Baking.Refresh(_art, _baked, isAlwaysLoaded: true);
        var pixels = PixelsOf(ReadAtlas(), 0);

        Assert.That(Baking.Refresh(_art, _baked, isAlwaysLoaded: true, isSmall: true), "compressed for players");
        Assert.That(Baking.Refresh(_art, _baked, isAlwaysLoaded: true), Is.False, "reused for development");
        Assert.That(PixelsOf(ReadAtlas(), 0), Is.EqualTo(pixels));
    }

    [TestCase("""<svg xmlns="http://www.w3.org/2000/svg" width="4" height="4"/>""", "ghost.svg: The drawing is empty")]
    [TestCase("<svg xmlns=\"http://www.w3.org/2000/svg\">\n<g>\n</svg>", "ghost.svg: Line 3: ")]
    [TestCase("a ghost", "ghost.svg: Line 1: ")]
    public void Errors_in_drawings_are_reported_with_their_position(string drawing, string expected)
    {
        File.WriteAllText(Path.Combine(_art, "ghost.svg"), drawing);

        Assert.That(() => Baking.Refresh(_art, _baked, isAlwaysLoaded: true),
            Throws.InstanceOf<AggregateException>().With.InnerException.InstanceOf<FormatException>().And.Message.Contains(expected));
    }

    // Creates a drawing of 20 x 10 units that contains a half-transparent red rectangle of 5 x 4.
    private void Draw(string name, string comment) => File.WriteAllText(Path.Combine(_art, name + ".svg"), $"""
        <svg xmlns="http://www.w3.org/2000/svg" width="20" height="10" viewBox="0 0 20 10">
        <!-- {comment} -->
        <rect x="3" y="2" width="5" height="4" fill="#F00" opacity=".5"/>
        </svg>
        """);

    private (AtlasFile Atlas, AtlasPicture Picture) Bake(string name)
    {
        Baking.Refresh(_art, _baked, isAlwaysLoaded: true);
        var atlas = ReadAtlas();
        return (atlas, atlas.Pictures.Single(picture => picture.Name == name));
    }

    private AtlasFile ReadAtlas() => AtlasFile.Read(Path.Combine(_baked, "toys" + AtlasFile.Extension));

    private static byte[] CornerOf(AtlasPicture picture, AtlasFile atlas)
    {
        var start = ((int)picture.Pixels.Y * atlas.Pages[picture.Page].Width + (int)picture.Pixels.X) * 4;
        return PixelsOf(atlas, picture.Page)[start..(start + 4)];
    }

    private static byte[] PixelsOf(AtlasFile atlas, int page)
    {
        var pixels = new byte[atlas.Pages[page].Width * atlas.Pages[page].Height * 4];
        atlas.ReadPage(page, pixels);
        return pixels;
    }
}
