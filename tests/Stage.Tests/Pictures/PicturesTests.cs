namespace Coppermere.Stage.Tests;

public sealed class PicturesTests
{
    [Test]
    public void A_missing_picture_is_logged_once_and_replaced_by_a_placeholder()
    {
        using var log = new ErrorLog();
        var pictures = new Pictures();
        Assert.That(new[] { pictures["pear"], pictures["pear"] }, Is.All.SameAs(pictures.Placeholder));
        Assert.That(pictures.Find("plum"), Is.Null, "Find returns no placeholder and logs nothing");
        Assert.That(log.Errors.Single(), Does.EndWith(" pear"));
    }

    [Test]
    public void A_damaged_page_becomes_plain_sky_blue_and_a_missing_index_throws()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        var index = Path.Combine(folder, "lands" + AtlasFile.Extension);
        AtlasFile.Write(index, [new(1, 2, new byte[8], IsAlwaysLoaded: false)], [new("land", 0, new(0, 0, 1, 2), new(1, 2), new(0, 0, 1, 2), default)]);
        File.WriteAllBytes(Path.Combine(folder, "lands-0.page"), [1, 2, 3]);
        using var log = new ErrorLog();
        var pictures = new Pictures();
        pictures.AddFolder(folder);
        Assert.That(PixelsOf(pictures["land"]), Is.EqualTo(new byte[] { 0xBF, 0xE6, 0xFA, 0xFF, 0xBF, 0xE6, 0xFA, 0xFF }));
        File.Delete(index);
        Assert.Throws<FileNotFoundException>(() => pictures.AddFolder(folder));
    }

    [Test]
    public void A_picture_is_drawn_over_another_one_with_changed_colors()
    {
        static AtlasPicture FullPage(string name, int page) => new(name, page, new(0, 0, 1, 3), new(1, 3), new(0, 0, 1, 3), default);
        var folder = Directory.CreateTempSubdirectory().FullName;
        AtlasFile.Write(
            Path.Combine(folder, "lands" + AtlasFile.Extension),
            [
                // The meadow has three pixels: grass, shaded grass, and half-transparent grass at an edge.
                new(1, 3, [0, 200, 0, 255, 0, 180, 0, 255, 0, 100, 0, 128], IsAlwaysLoaded: false),
                new(1, 3, [0, 0, 0, 0, 64, 64, 64, 128, 0, 0, 0, 0], IsAlwaysLoaded: false),
            ],
            [FullPage("meadow", 0), FullPage("winter", 1) with { BasePicture = new("meadow", ["#00C800>#C8C8FF"]) }]);
        var pictures = new Pictures();
        pictures.AddFolder(folder);
        Assert.That(PixelsOf(pictures["winter"]),
            Is.EqualTo(new byte[] { 200, 200, 255, 255, 164, 154, 192, 255, 100, 100, 128, 128 }).Within(2),
            "snow, its shade behind a veil, and snow at the edge");
    }

    [Test]
    public void Removing_an_atlas_removes_its_pictures()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        var pictures = new Pictures();
        foreach (var name in (string[])["summer", "winter"])
            AtlasFile.Write(Path.Combine(folder, name + AtlasFile.Extension),
                [new(1, 1, new byte[4], IsAlwaysLoaded: true)], [new(name, 0, new(0, 0, 1, 1), new(1, 1), new(0, 0, 1, 1), default)]);
        var (summer, winter) = (AtlasFile.Read(Path.Combine(folder, "summer.atlas")), AtlasFile.Read(Path.Combine(folder, "winter.atlas")));
        pictures.AddAtlas(summer);
        pictures.AddAtlas(winter);
        pictures.RemoveAtlas(summer);
        Assert.That((pictures.Names, pictures.Pages.Count), Is.EqualTo((new[] { "winter" }, 1)));
    }

    private static byte[] PixelsOf(Picture picture)
    {
        var pixels = new byte[picture.Texture.Width * picture.Texture.Height * 4];
        picture.Texture.Read(pixels);
        return pixels;
    }
}
