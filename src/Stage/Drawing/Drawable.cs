using System.Numerics;

namespace Coppermere.Stage;

/// <summary>A trait (component of a thing) that draws something.</summary>
public abstract class Drawable : Sorted
{
    public Color Tint { get; set; } = Color.White;

    public bool IsGray { get; set; }

    /// <summary>Limits drawing to the inside or outside of a mask.</summary>
    public Clipping Clipping { get; set; }

    /// <summary>The nearest <see cref="Opacity"/> on this thing or a parent.</summary>
    internal Opacity? FadedBy { get; set; }

    /// <summary>Adds quads to the painter. Called once per frame for live traits, back to front.</summary>
    protected abstract void Draw(Painter painter);

    /// <summary>Whether a touch at this point, in world coordinates, stops here instead of passing through.</summary>
    internal virtual bool Covers(Vector2 point) => false;

    internal void Paint(Painter painter) => Draw(painter);
}
