namespace Coppermere.Stage.Desktop.Tests;

public sealed class GpuTexturesTests : ScreenFixture
{
    private const int Size = 64;

    private GpuTextures _textures;

    [SetUp]
    public void Begin() => _textures = new(Screen.Device);

    [Test]
    public void A_texture_is_as_large_as_the_window_shows_it()
    {
        var picture = new Texture(Size, Size) { NeedsMipmaps = true, PixelsPerUnit = 2 };
        int WidthAt(float zoom)
        {
            _textures.Zoom = zoom;
            Draw(picture);
            var first = _textures.Get(picture).Width;
            Assert.That(Until(() => _textures.Get(picture).Width != first, new()) || zoom == 0.5f,
                "the right size is loaded in the background");
            return _textures.Get(picture).Width;
        }

        Assert.That(
            (WidthAt(0.5f), WidthAt(1), WidthAt(1.5f), WidthAt(2), WidthAt(1)),
            Is.EqualTo((Size / 4, Size / 2, Size * 3 / 4, Size, Size / 2)), "while the window grows, and after it has shrunk again");
    }

    [Test]
    public void Permanent_textures_are_small_while_they_are_not_visible()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        AtlasFile.Write(
            Path.Combine(folder, "fruits" + AtlasFile.Extension),
            [new(Size, Size, new byte[Size * Size * 4], IsAlwaysLoaded: true), new(Size, Size, new byte[Size * Size * 4], IsAlwaysLoaded: true)],
            [
                new("pear", 0, new(0, 0, Size, Size), new(Size, Size), new(0, 0, Size, Size), default),
                new("plum", 1, new(0, 0, Size, Size), new(Size, Size), new(0, 0, Size, Size), default),
            ]);
        var pictures = new Pictures();
        pictures.AddFolder(folder);
        var (pear, plum) = (pictures["pear"].Texture, pictures["plum"].Texture);
        Assert.That(Until(() => pear.BackendData is not null && plum.BackendData is not null, pictures));
        Draw(pear);
        Assert.That(Until(() => _textures.Get(pear).Width == Size, pictures));
        var frames = 50;
        Until(() => frames-- == 0, pictures);
        Assert.That(_textures.Get(plum).Width, Is.EqualTo(Size / 4));
    }

    [Test]
    public void Changes_made_while_another_size_is_loading_are_kept()
    {
        using var isRead = new AutoResetEvent(false);
        var picture = new Texture(Size, Size, pixels => { pixels.Clear(); isRead.Set(); }) { NeedsMipmaps = true };
        _textures.Zoom = 0.5f;
        Draw(picture);
        isRead.WaitOne();
        _textures.Zoom = 1;
        _textures.Preload(new());
        isRead.WaitOne();
        picture.Pixels.Fill(255);
        picture.Changed(0, Size);

        Assert.That(Until(() => _textures.Get(picture).Width == Size, new()));
        var pixels = new byte[Size * Size * 4];
        _textures.Get(picture).GetData(pixels);
        Assert.That(pixels, Is.All.EqualTo(255));
    }

    [Test]
    public void A_still_screen_is_redrawn_until_released_textures_are_freed()
    {
        var picture = new Texture(Size, Size) { NeedsMipmaps = true };
        _textures.Zoom = 1;
        Draw(picture);
        Assert.That(_textures.NeedsRedraw, Is.False);
        _textures.Zoom = 0.5f;
        Assert.That(Until(() => _textures.NeedsRedraw, new()));
        Draw(picture);
        Draw(picture);
        Assert.That((_textures.Get(picture).Width, _textures.NeedsRedraw), Is.EqualTo((Size / 2, false)));
    }

    [Test]
    public void A_smaller_copy_shows_the_whole_picture()
    {
        var picture = new Texture(4, 4) { NeedsMipmaps = true };
        for (var i = 0; i < 16; i++) picture.Pixels.Slice(i * 4, 4).Fill((byte)(i % 4 * 40 + i / 4 * 20));
        var first = MipmapChain.Of(picture, quarters: 3);
        Assert.That((first.Width, first.Height), Is.EqualTo((3, 3)));
        var pixels = first.Buffer[..first.Places[0].Length];
        Assert.That(pixels.Where((_, i) => i % 4 == 0), Is.EqualTo(new[] { 15, 65, 115, 40, 90, 140, 65, 115, 165 }));
    }

    [Test]
    public void Textures_of_the_previous_scene_are_released_soon_unless_still_visible()
    {
        var (map, frame, pictures) = (new Texture(Size, Size) { IsOnDemand = true }, new Texture(Size, Size) { IsOnDemand = true }, new Pictures());
        Draw(map, frame);
        for (var i = 0; i < 100; i++) Draw(frame);
        Assert.That(map.IsReady, "the player may return soon");

        pictures.NotifySceneChange();
        _textures.Preload(pictures);
        for (var i = 0; i < 100; i++) Draw(frame);
        Assert.That((map.IsReady, frame.IsReady), Is.EqualTo((false, true)));
    }

    [Test]
    public void Textures_of_a_closed_world_are_released()
    {
        var picture = new Texture(Size, Size) { NeedsMipmaps = true };
        Draw(picture);
        _textures.ReleaseAll();
        Assert.That(picture.BackendData, Is.Null);
        Draw(picture);
        Assert.That(_textures.Get(picture).IsDisposed, Is.False, "it can be drawn again");
    }

    [Test]
    public void A_screenshot_by_another_renderer_keeps_visible_textures()
    {
        var land = new Texture(Size, Size) { IsOnDemand = true };
        for (var i = 0; i < 1300; i++) Draw(land);
        new GpuTextures(Screen.Device).Get(land);
        _textures.Preload(new());
        Assert.That(land.IsReady);
    }

    [Test]
    public void A_new_landscape_reuses_the_memory_of_an_old_one()
    {
        var lands = Array.ConvertAll(new int[3], _ => new Texture(Size, Size) { IsOnDemand = true });
        Draw(lands[0], lands[1]);
        var (first, second) = (_textures.Get(lands[0]), _textures.Get(lands[1]));
        for (var i = 0; i < 100; i++) Draw(lands[1]);

        Draw(lands[1], lands[2]);

        Assert.That((_textures.Get(lands[1]), _textures.Get(lands[2])), Is.EqualTo((second, first)));
        Assert.That(lands[0].IsReady, Is.False);

        for (var i = 0; i < 100; i++) Draw(lands[1]);
        Draw(lands[2], lands[0]);
        Assert.That(_textures.Get(lands[2]), Is.EqualTo(first), "visible textures aren't reused");
    }

    // Loads textures in the background until the condition is true. Returns false if that takes too long.
    private bool Until(Func<bool> condition, Pictures pictures)
    {
        for (var frame = 0; frame < 500 && !condition(); frame++)
        {
            _textures.Preload(pictures);
            Thread.Sleep(2);
        }
        return condition();
    }

    private void Draw(params Texture[] textures)
    {
        _textures.BeginFrame();
        _textures.UploadMissing(Array.ConvertAll(textures, texture => new Batch(texture, default, IsMask: false, 0, 4)));
        foreach (var texture in textures) _textures.Get(texture);
    }
}
