using System.Numerics;

namespace Coppermere.Stage;

/// <summary>A trait that can be seen.</summary>
public abstract class Drawable : Sorted
{
    public Color Tint { get; set; } = Color.White;

    /// <summary>It has no colours, like what can't be used.</summary>
    public bool IsGrey { get; set; }

    /// <summary>Cuts off what lies outside, or inside, of a shape.</summary>
    public Cut Cut { get; set; }

    /// <summary>The nearest trait above that fades this one.</summary>
    internal Opacity? FadedBy { get; set; }

    /// <summary>Hands its quads to the painter. Called once a frame, back to front, only for what lives.</summary>
    protected abstract void Draw(Painter painter);

    /// <summary>Whether a touch of that point of the world ends here.</summary>
    internal virtual bool Covers(Vector2 point) => false;

    internal void Paint(Painter painter) => Draw(painter);
}
