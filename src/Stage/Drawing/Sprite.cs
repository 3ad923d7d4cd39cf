using System.Numerics;

namespace Coppermere.Stage;

/// <summary>A picture in the world, at its natural size: a hundred of its units are one of the world.</summary>
public sealed class Sprite(Picture? picture = null) : Drawable
{
    public Picture? Picture { get; set; } = picture;

    protected override void Draw(Painter painter)
    {
        if (Picture is not { } picture) return;
        const float scale = 1 / Picture.PerWorldUnit;
        var corner = new Vector2(picture.Inset.X, picture.Inset.Y) - picture.Pivot * picture.Size;
        var area = new Rect(corner.X * scale, corner.Y * scale, picture.Inset.Width * scale, picture.Inset.Height * scale);
        painter.Quad(picture.Texture, Thing.ToWorld, area, picture.Source, Tint);
    }
}
