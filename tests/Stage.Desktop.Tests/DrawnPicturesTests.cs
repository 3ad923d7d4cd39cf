using System.Numerics;
using System.Text;

namespace Coppermere.Stage.Desktop.Tests;

/// <summary>Draws small scenes and reads them back as text, with a letter for the color of each pixel.</summary>
public sealed class DrawnPicturesTests : ScreenFixture
{
    private const int Width = 72;
    private const int Height = 128;
    private const int UnitsPerPixel = CanvasFit.Width / Width;
    private const int Fine = 2; // texture pixels per screen pixel

    private static readonly Dictionary<char, Color> Colors = new()
    {
        ['.'] = Color.Black, ['w'] = Color.White, ['r'] = new(1, 0, 0), ['g'] = new(0, 1, 0), ['b'] = new(0, 0, 1), ['m'] = new(1, 0, 1),
        ['-'] = new(0.5f, 0.5f, 0.5f),
    };

    private readonly Painter _painter = new();
    private World _world;

    [SetUp]
    public void OpenWorld() => _world = new();

    [TearDown]
    public void CloseWorld() => _world.Dispose();

    [Test]
    public void Masks_show_only_the_inside_or_the_outside_of_their_shape()
    {
        var ring = new Mask(Draw("wwww", "w  w", "w  w", "wwww"));
        var dot = new Mask(Draw("ww", "ww"));
        Add(ring, x: -3);
        Add(dot, x: 3);
        Add(new Sprite(Filled('r', 6, 6)) { Clipping = new(ring) }, x: -3);
        Add(new Sprite(Filled('g', 4, 4)) { Clipping = new(dot, ClippingSide.Outside) }, x: 3);
        Add(new Sprite(Filled('b', 4, 2)) { Clipping = new(ring) }, x: -3);
        Assert.That(DrawAsText(12, 6), Is.EqualTo("""
            ............
            .rrrr..gggg.
            .b..b..g..g.
            .b..b..g..g.
            .rrrr..gggg.
            ............
            """));
    }

    [Test]
    public void A_dark_screen_has_a_hole_for_each_live_mask()
    {
        var (closed, small, large) = (new Mask(Filled('w', 2, 2)), new Mask(Filled('w', 2, 2)), new Mask(Filled('w', 2, 4)));
        (large.Next, closed.Next) = (closed, small);
        Add(new Sprite(Filled('w', 12, 4)));
        Add(large, x: -3);
        Add(closed);
        Add(small, x: 3);
        closed.Enabled = false;
        Add(new Sprite(Filled('b', 12, 4)) { Clipping = new(large, ClippingSide.Outside) });
        Assert.That(DrawAsText(12, 4), Is.EqualTo("""
            bbwwbbbbbbbb
            bbwwbbbbwwbb
            bbwwbbbbwwbb
            bbwwbbbbbbbb
            """));
    }

    [Test]
    public void Colors_cover_blend_and_add_up()
    {
        Add(new Sprite(Filled('w', 2, 2)) { Tint = Color.White.WithAlpha(0.5f) }, x: -4);
        Add(new Sprite(Filled('r', 2, 2)), x: 0);
        Add(new Sprite(Filled('b', 2, 2)) { Glows = true }, x: 0);
        Add(new Sprite(Filled('r', 2, 2)), x: 4);
        Add(new Sprite(Filled('b', 2, 2)), x: 4);
        Assert.That(DrawAsText(10, 2), Is.EqualTo("""
            --..mm..bb
            --..mm..bb
            """));
    }

    [Test]
    public void Images_are_sliced_tiled_or_partly_filled()
    {
        var frame = Draw("rgb", "wmw", "bgr") with { Border = new(UnitsPerPixel, UnitsPerPixel, UnitsPerPixel, UnitsPerPixel) };
        var canvas = new Thing("Canvas", new Canvas())
        {
            new Thing("Sliced", BoxOf(6, 4, x: -7), new Image(frame)),
            new Thing("Tiled", BoxOf(6, 4), new Image(Draw("rg", "bw")) { Shape = ImageShape.Tiled }),
            new Thing("Gauge", BoxOf(6, 4, x: 7), new Image(frame) { Filled = 0.5f, FillFrom = FillFrom.Right }),
        };
        _world.Scenes.Active.Root.Add(canvas);
        Assert.That(DrawAsText(20, 4), Is.EqualTo("""
            rggggb.rgrgrg....ggb
            wmmmmw.bwbwbw....mmw
            wmmmmw.rgrgrg....mmw
            bggggr.bwbwbw....ggr
            """));
    }

    [Test]
    public void Changed_pixels_appear_in_the_next_frame()
    {
        var picture = Filled('r', 4, 4);
        Add(new Sprite(picture));
        _ = DrawAsText(4, 4);
        Paint(picture.Texture, row: 1, "bggb");
        picture.Texture.Changed(Fine, Fine);
        Assert.That(DrawAsText(4, 4), Is.EqualTo("""
            rrrr
            bggb
            rrrr
            rrrr
            """));
    }

    [Test]
    public void Large_pictures_shrink_to_the_mean_of_their_pixels()
    {
        const int size = 32;
        var checkerboard = new Texture(size * Fine, size * Fine) { NeedsMipmaps = true };
        for (var row = 0; row < size; row++) Paint(checkerboard, row, string.Concat(Enumerable.Repeat(row % 2 == 0 ? "w." : ".w", size / 2)));
        Add(new Sprite(Picture.Of("checkerboard", checkerboard, checkerboard.Width / (4f * UnitsPerPixel))));
        Assert.That(DrawAsText(4, 2), Is.EqualTo("""
            ----
            ----
            """));
    }

    [Test]
    public void Thousands_of_sprites_can_be_drawn()
    {
        var red = Filled('r', 2, 2);
        for (var i = 0; i < 5000; i++) Add(new Sprite(red));
        Add(new Sprite(Filled('g', 2, 2)));
        Assert.That(DrawAsText(4, 2), Is.EqualTo("""
            .gg.
            .gg.
            """));
    }

    [Test]
    public void Partial_redraws_look_like_complete_ones()
    {
        using var renderer = new IncrementalRenderer(Screen.Device, Microsoft.Xna.Framework.Color.Black);
        var hole = new Mask(Filled('w', 3, 3));
        Add(new Sprite(Filled('g', 20, 20)));
        Add(hole);
        Add(new Sprite(Filled('b', 9, 9)) { Clipping = new(hole) });
        Add(new Sprite(Filled('r', 2, 2)), x: 4);
        var mover = _world.Scenes.Active.Root.Children[^1];
        for (var step = 0; step < 12; step++)
        {
            ExpectSameAsFullRedraw(renderer, $"step {step}");
            mover.Position -= new Vector2(0.13f, 0.01f); // moves the red square across the hole in the mask
            mover.Scale = new(step is 4 or 5 or 6 or 7 or 8 ? 40 : 1); // in steps 5 to 9, the red square covers most of the screen
        }
    }

    [Test]
    public void Partial_redraws_are_correct_for_pieces_that_enter_a_mask()
    {
        using var renderer = new IncrementalRenderer(Screen.Device, Microsoft.Xna.Framework.Color.Black);
        var square = Filled('w', 8, 8);
        var board = new Mask(square) { Holds = area => area.X >= -0.4f && area.Right <= 0.4f && area.Y >= -0.4f && area.Top <= 0.4f };
        Add(new Sprite(Filled('g', 20, 20)));
        Add(board);
        for (var i = 0; i < 3; i++) Add(new Sprite(Filled('r', 2, 2)) { Clipping = new(board) }, x: 2 * i - 2);
        var pieces = _world.Scenes.Active.Root.Children.Skip(2).ToArray();
        for (var step = 0; step < 40; step++)
        {
            ExpectSameAsFullRedraw(renderer, $"step {step}");
            for (var i = 0; i < pieces.Length; i++) pieces[i].Position = new(pieces[i].Position.X, 0.6f - (step + 9 * i) % 30 * 0.04f);
        }
    }

    [Test]
    public void Partial_redraws_are_correct_below_a_moving_overlay()
    {
        using var renderer = new IncrementalRenderer(Screen.Device, Microsoft.Xna.Framework.Color.Black);
        Add(new Sprite(Filled('g', 20, 20)));
        Add(new Sprite(Filled('w', 2, 2)));
        Add(new Sprite(Filled('r', 200, 100)) { Tint = Color.White.WithAlpha(0.5f) });
        var (small, overlay) = (_world.Scenes.Active.Root.Children[^2], _world.Scenes.Active.Root.Children[^1]);
        foreach (var moving in new Thing[][] { [], [small, overlay], [small, overlay], [small, overlay], [small], [overlay], [small] })
        {
            foreach (var thing in moving) thing.Position += new Vector2(0.05f, 0.1f);
            Show(renderer);
        }
        overlay.Position += new Vector2(0.05f, 0.1f);
        ExpectSameAsFullRedraw(renderer, "the overlay is drawn only once");
    }

    [Test]
    public void A_removed_background_disappears_completely()
    {
        using var renderer = new IncrementalRenderer(Screen.Device, Microsoft.Xna.Framework.Color.Black);
        Add(new Sprite(Filled('g', 20, 20)));
        Add(new Sprite(Filled('w', 8, 8)));
        Add(new Sprite(Filled('r', 2, 2)));
        var (background, mover) = (_world.Scenes.Active.Root.Children[^3], _world.Scenes.Active.Root.Children[^1]);
        for (var step = 0; step < 30; step++) // enough frames for the renderer to keep a copy of the still background
        {
            mover.Position += new Vector2(0.01f, 0.01f);
            Show(renderer);
        }
        background.Destroy();
        ExpectSameAsFullRedraw(renderer, "without the background");
    }

    // Compares the picture with one that is drawn from scratch.
    private void ExpectSameAsFullRedraw(IncrementalRenderer renderer, string when)
    {
        var pixels = Show(renderer);
        using var fresh = new IncrementalRenderer(Screen.Device, Microsoft.Xna.Framework.Color.Black);
        Assert.That(pixels.AsSpan().SequenceEqual(Show(fresh)), when);
        Assert.That(renderer.HasChanged(_painter, Fit), Is.False);
    }

    private byte[] Show(IncrementalRenderer renderer)
    {
        _world.Step();
        _world.Drawing.Paint(_painter);
        Assert.That(renderer.HasChanged(_painter, Fit));
        renderer.Draw(_painter, Fit);
        var pixels = new byte[Fit.ScreenWidth * Fit.ScreenHeight * 4];
        Screen.Device.GetBackBufferData(pixels);
        return pixels;
    }

    private static CanvasFit Fit => new(Screen.Device.PresentationParameters.BackBufferWidth, Screen.Device.PresentationParameters.BackBufferHeight);

    private static Box BoxOf(int width, int height, int x = 0) => new(width * UnitsPerPixel, height * UnitsPerPixel, x * UnitsPerPixel);

    private static Picture Filled(char color, int width, int height) =>
        Draw([.. Enumerable.Repeat(new string(color, width), height)]);

    private static Picture Draw(params string[] rows)
    {
        var texture = new Texture(rows[0].Length * Fine, rows.Length * Fine);
        for (var row = 0; row < rows.Length; row++) Paint(texture, row, rows[row]);
        return Picture.Of("drawn", texture, (float)Fine / UnitsPerPixel);
    }

    private static void Paint(Texture texture, int row, string colors)
    {
        for (var y = row * Fine; y < (row + 1) * Fine; y++)
        {
            for (var x = 0; x < texture.Width; x++)
            {
                var color = colors[x / Fine] == ' ' ? 0 : Colors[colors[x / Fine]].Pack();
                BitConverter.TryWriteBytes(texture.Pixels[((y * texture.Width + x) * 4)..], color);
            }
        }
    }

    private void Add(Trait trait, int x = 0) =>
        _world.Scenes.Active.Root.Add(new Thing("Thing", trait) { Position = new(x * UnitsPerPixel / Picture.PerWorldUnit, 0) });

    // Returns the center of the picture as text, with the letter of the nearest color for each pixel.
    private string DrawAsText(int columns, int rows)
    {
        _world.Step();
        var pixels = Screen.Pixels(_world, Width, Height);
        var text = new StringBuilder();
        for (var y = (Height - rows) / 2; y < (Height + rows) / 2; y++)
        {
            for (var x = (Width - columns) / 2; x < (Width + columns) / 2; x++)
            {
                var i = (y * Width + x) * 4;
                var drawn = new Vector3(pixels[i], pixels[i + 1], pixels[i + 2]) / 255;
                text.Append(Colors.MinBy(color => Vector3.Distance(drawn, new(color.Value.R, color.Value.G, color.Value.B))).Key);
            }
            text.Append('\n');
        }
        return text.ToString().TrimEnd();
    }
}
