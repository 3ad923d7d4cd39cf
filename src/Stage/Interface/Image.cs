using System.Numerics;

namespace Coppermere.Stage;

public enum ImageShape
{
    /// <summary>Sliced if the picture has borders, stretched otherwise.</summary>
    Stretched,

    /// <summary>As large as the box allows, without changing the picture's proportions.</summary>
    Fitted,

    Tiled,
}

public enum FillFrom { Left, Right, Bottom, Top }

/// <summary>A picture in the interface. It fills the thing's box, or creates one of its own size. Takes touches even when it is invisible.</summary>
public class Image : Drawable
{
    private float _filled = 1;

    public Image(Picture? picture = null) => Picture = picture;

    /// <param name="picture">Name of a picture in <see cref="World.Pictures"/>.</param>
    public Image(string picture) : this(World.Current.Pictures[picture]) { }

    public static Image Of(Color color) => new(World.Current.Pictures.Plain) { Tint = color };

    public Picture? Picture { get; set; }

    public ImageShape Shape { get; set; }

    /// <summary>Visible share of the picture, from 0 to 1, for gauges.</summary>
    public float Filled
    {
        get => _filled;
        set => _filled = Math.Clamp(value, 0, 1);
    }

    public FillFrom FillFrom { get; set; }

    /// <summary>Change in brightness, from -1 to 1; negative values darken.</summary>
    public float Brightness { get; set; }

    /// <summary>Touches stop at the image's box instead of passing through to what is behind it.</summary>
    public bool TakesTouches { get; set; } = true;

    internal override bool Covers(Vector2 point) => TakesTouches && Thing.Box is { } box && box.Covers(point);

    protected override void Draw(Painter painter)
    {
        if ((IsGray ? Picture?.ToGray : Picture) is not { } picture || Thing.Box is not { Rect: var area }) return;
        if (Shape == ImageShape.Fitted)
        {
            var zoom = Math.Min(area.Width / picture.Size.X, area.Height / picture.Size.Y);
            area = Rect.Around(area.Center, picture.Size * zoom);
        }
        var dark = 1 + Math.Min(0, Brightness);
        Draw(painter, picture, area, (Tint * new Color(dark, dark, dark)).Pack(painter.Opacity));
        if (Brightness > 0) Draw(painter, picture, area, Tint.PackLight(painter.Opacity * Brightness));
    }

    private protected override void OnJoined()
    {
        if (Thing.Box is null) Thing.Add(new Box(Picture?.Size.X ?? 0, Picture?.Size.Y ?? 0));
    }

    private void Draw(Painter painter, Picture picture, in Rect area, uint color)
    {
        var (toWorld, visible) = (Thing.ToWorld, VisiblePart(area));
        if (Shape == ImageShape.Tiled) painter.DrawTiled(picture, toWorld, area, visible, color);
        else if (Shape == ImageShape.Fitted || picture.Border.IsEmpty) painter.DrawWhole(picture, toWorld, area, visible, color);
        else painter.DrawSliced(picture, toWorld, area, visible, color);
    }

    private Rect VisiblePart(in Rect area) => FillFrom switch
    {
        FillFrom.Left => area with { Width = area.Width * _filled },
        FillFrom.Right => area with { X = area.Right - area.Width * _filled, Width = area.Width * _filled },
        FillFrom.Bottom => area with { Height = area.Height * _filled },
        _ => area with { Y = area.Top - area.Height * _filled, Height = area.Height * _filled },
    };
}
