namespace Coppermere.Stage;

/// <summary>A picture in the world, at its natural size.</summary>
public sealed class Sprite(Picture? picture = null) : Drawable
{
    public Picture? Picture { get; set; } = picture;

    /// <summary>Uses additive blending.</summary>
    public bool Glows { get; set; }

    protected override void Draw(Painter painter)
    {
        if ((IsGray ? Picture?.ToGray : Picture) is not { } picture) return;
        var color = Glows ? Tint.PackLight(painter.Opacity) : Tint.Pack(painter.Opacity);
        painter.Quad(picture.Texture, Thing.ToWorld, picture.AreaInWorld, picture.Source, color);
    }
}
