namespace Coppermere.Stage.Desktop.Tests;

public sealed class CardTexturesTests : ScreenFixture
{
    private const int Size = 64;

    private CardTextures _textures;

    [SetUp]
    public void Begin() => _textures = new(Screen.Device);

    [Test]
    public void A_picture_is_as_large_as_the_window_shows_it()
    {
        var picture = new Texture(Size, Size) { Shrinks = true, PixelsPerUnit = 2 };
        int WidthAt(float zoom)
        {
            _textures.Zoom = zoom;
            Draw(picture);
            return _textures.Get(picture).Width;
        }

        Assert.That((WidthAt(0.5f), WidthAt(1), WidthAt(2)), Is.EqualTo((Size / 4, Size / 2, Size)), "while the window grows");
    }

    [Test]
    public void What_was_seen_elsewhere_goes_soon_and_what_is_still_seen_stays()
    {
        var (map, frame, pictures) = (new Texture(Size, Size) { ComesAndGoes = true }, new Texture(Size, Size) { ComesAndGoes = true }, new Pictures());
        Draw(map, frame);
        for (var i = 0; i < 100; i++) Draw(frame);
        Assert.That(map.IsReady, "the player may look there again");

        pictures.MoveOn();
        _textures.Preload(pictures);
        for (var i = 0; i < 50; i++) Draw(frame);
        Assert.That((map.IsReady, frame.IsReady), Is.EqualTo((false, true)));
    }

    private void Draw(params Texture[] seen)
    {
        _textures.BeginPicture();
        _textures.Bring(Array.ConvertAll(seen, texture => new Batch(texture, default, IsMask: false, 0, 4)));
        foreach (var texture in seen) _textures.Get(texture);
    }
}
