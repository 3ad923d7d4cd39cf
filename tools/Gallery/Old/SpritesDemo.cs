using System.Numerics;
using Coppermere.OldToolkit;
using Coppermere.Stage;
using Custom;
using VelModule.SpriteRoot;

namespace Coppermere.Gallery.Old;

/// <summary>Sprites of the old toolkit: tiled, stretched, or used as progress bars.</summary>
internal static class SpritesDemo
{
    private const int Tile = 32; // width and height of each part of the cloth, in pixels

    public static void Show(Thing canvas)
    {
        var pictures = canvas.World.Pictures;
        pictures.Add(Cloth());
        var sprites = SpriteCollectionData.Of("cloth", "slot", "gauge_fill", "star_empty", "star_full");
        var panel = new Panel(new(640, 1080, 0, -20)) { Title = "Old sprites" };
        canvas.Add(panel);

        Put(-120, 290, "Tiled",
            new SlicedSprite(sprites, "cloth", new(304, 240)) { Borders = (new(1 / 3f), new(1 / 3f)), IsTiled = true, IsFit = true });
        Put(180, 290, "Original size", new BaseSprite(sprites, "cloth"));
        Put(-120, 20, "Twice as wide, with its own borders",
            new BaseSprite(sprites, "slot"), new SpriteExpand { MarginRate = new(0.25f, 0.3f, 0.5f, 0.45f) }).Scale = new(2, 1);
        Put(180, 20, "Stored as WebP", new BaseSprite(Hedgehog(pictures), "hedgehog"));

        var left = new Progress(sprites, "gauge_fill") { Scale = new(3, 1.5f) };
        var right = new Progress(sprites, "gauge_fill") { Scale = new(3, 1.5f), IsLeftDraw = false };
        var star = new SpriteProgress { Style = SpriteProgress.eSTYLE.ePORTRATE, Max = 1 };
        Put(-190, -290, "Left part", left);
        Put(20, -290, "Right part", right);
        Put(210, -290, "", new BaseSprite(sprites, "star_empty"));
        Put(210, -290, "Filled", new BaseSprite(sprites, "star_full"), star);
        panel.Thing.Run(0, 100, 2, Fill).Repeat(-1, back: true);

        Thing Put(float x, float y, string text, BaseSprite sprite, params ReadOnlySpan<Trait> others)
        {
            var thing = new Thing("Sprite", [sprite, .. others]);
            panel.Thing.Add(new Thing("Place") { thing });
            panel.Thing.Children[^1].Position = new(x, y);
            panel.Thing.Children[^1].Scale = new(Picture.PerWorldUnit);
            panel.Thing.Add(new Thing("Name", new Box(340, 40, x, y - 150), new Label(text, 24, GameText.OnCream)));
            return thing;
        }

        void Fill(float percent)
        {
            (left.Percent, right.Percent, star.Value) = (percent, percent, percent / 100);
            star.Commit();
        }
    }

    /// <summary>Returns a dotted cloth of nine parts: corners, edges and a center. Edges and center can repeat to any size.</summary>
    private static Picture Cloth()
    {
        const int size = 3 * Tile;
        var texture = new Texture(size, size) { NeedsMipmaps = true };
        var (cloth, dots) = (Color.Parse("#F0718F"), Color.Parse("#FFF4F6"));
        for (var y = 0; y < size; y++)
        {
            for (var x = 0; x < size; x++)
            {
                var position = new Vector2(x + 0.5f, y + 0.5f);
                var middle = new Vector2(x / Tile + 0.5f, y / Tile + 0.5f) * Tile;
                var inside = Math.Min(Math.Min(position.X, position.Y), Math.Min(size - position.X, size - position.Y)) - Tile / 2f;
                var isCloth = Math.Clamp(Math.Max(inside, Tile / 2f - Vector2.Distance(position, middle)), 0, 1);
                var isDot = Math.Clamp(Tile / 5f - Vector2.Distance(position, middle), 0, 1);
                BitConverter.TryWriteBytes(texture.Pixels.Slice((y * size + x) * 4, 4), Color.Lerp(cloth, dots, isDot).WithAlpha(isCloth).Pack());
            }
        }
        return Picture.Of("cloth", texture);
    }

    /// <summary>Returns a collection with a sprite of the hedgehog, whose picture was encoded as WebP and decoded again.</summary>
    private static SpriteCollectionData Hedgehog(Pictures pictures)
    {
        SpriteWebP.BeforeSceneLoad(new SkiaWebP());
        var picture = pictures["companion_hedgehog"];
        var (width, height) = (MathF.Round(picture.Source.Width * picture.Texture.Width), MathF.Round(picture.Source.Height * picture.Texture.Height));
        return new([new("hedgehog", 0, new(0, 0, width, height), picture.Size, picture.Inset, default)], [], [SkiaWebP.Encode(picture)]);
    }
}
