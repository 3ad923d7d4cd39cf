/*
 * Checks the meshes of stretched sprites and progress bars, and the pixels of an encoded WebP
 * image. The mesh tests place a sprite on the stage, change its settings and compare the vertices
 * and texture coordinates of its first corners, which Columns prints from left to right.
 */
using VelModule.SpriteRoot;

namespace Coppermere.OldToolkit.Tests.SpriteKit;

/// <summary>Uses a sprite that is one unit wide and high.</summary>
public sealed class SpriteMeshTests : StageFixture
{
    [Test]
    public void Borders_keep_their_size_when_the_thing_is_stretched()
    {
        var (expand, sprite) = (new SpriteExpand(), Sprite());
        var thing = Add(new("Plate", sprite, expand));
        Step();
        Assert.That(Columns(sprite), Is.EqualTo("-0.5 -0.4 0.4 0.5"));
        thing.Scale = new(2, 1);
        expand.UvRate = new(0.5f, 0, 0.5f, 1);
        for (var i = 0; i < 2; i++) expand.Commit(); // the second call must change nothing
        // At double width a border of 0.1 must take 0.05 in local units to look the same, so the
        // inner edges move from 0.4 to 0.45.
        Assert.That(Columns(sprite), Is.EqualTo("-0.5 -0.45 0.45 0.5"));
        // The picture now starts at 0.5 and is 0.5 wide, so a tenth of it is 0.05.
        Assert.That(sprite.Mesh!.Uv![..4].Select(uv => uv.X), Is.EqualTo(new[] { 0.5f, 0.55f, 0.95f, 1 }).Within(0.001f));
    }

    [TestCase(5, -0.5f, 0, 0.5f)]
    [TestCase(-3, -0.5f, -0.5f, 0)]
    [TestCase(15, -0.5f, 0.5f, 1)]
    public void Progress_bars_show_a_part_of_the_picture(float value, float left, float right, float u)
    {
        var sprite = Sprite();
        Add(new("Bar", sprite, new SpriteProgress { Value = value }));
        // Percent runs to 100 where Value runs to 10, so both bars must give the same mesh. Values
        // of -3 and 15 are cut to empty and full.
        var bar = new Progress(sprite.Collection, "plate") { Percent = value * 10 };
        Add(new("Other bar", bar));
        Step();
        foreach (var mesh in new[] { sprite.Mesh!, bar.Mesh! })
            Assert.That((mesh.Vertices[0].X, mesh.Vertices[1].X, mesh.Uv![3].X), Is.EqualTo((left, right, u)));
        bar.IsLeftDraw = false;
        // Filled from the other side, the bar shows the end of the picture: from 1 - u to 1.
        Assert.That((bar.Mesh!.Uv![0].X, bar.Mesh.Uv[1].X), Is.EqualTo((1 - u, 1f)));
    }

    [Test]
    public void WebP_image_holds_exactly_the_pixels_of_a_picture()
    {
        var page = new Texture(10, 300);
        // Fills rows 49 to 64 of the page with 255, at four bytes per pixel, and leaves the rest
        // at zero. A picture cut out one row too high or too low would contain zeros and fail the
        // check of the smallest value.
        page.Pixels.Slice(49 * 10 * 4, 16 * 10 * 4).Fill(255);
        var picture = new Picture("white", page, new(0, 49 / 300f, 1, 16 / 300f), new(10, 16), new(0, 0, 10, 16));
        var (_, width, height, pixels) = new SkiaWebP().Decode(SkiaWebP.Encode(picture));
        Assert.That((width, height, pixels.Min()), Is.EqualTo((10, 16, 255)));
    }

    private static string Columns(BaseSprite sprite) =>
        string.Join(' ', sprite.Mesh!.Vertices[..4].Select(corner => FormattableString.Invariant($"{corner.X:0.##}")));

    private BaseSprite Sprite()
    {
        World.Pictures.Add(Picture.Of("plate", new(100, 100)));
        return new(SpriteCollectionData.Of("plate"), "plate");
    }
}
