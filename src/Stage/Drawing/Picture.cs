using System.Numerics;

namespace Coppermere.Stage;

/// <summary>A part of a texture that is drawn as one thing. Lengths are in units, as drawn by the artist, whatever the resolution.</summary>
/// <param name="Name">Its name in the atlas.</param>
/// <param name="Texture">The page it lies on.</param>
/// <param name="Source">Its corner and size on the page, from 0 to 1, from the upper left.</param>
/// <param name="Size">The whole picture, with the transparent border that isn't stored.</param>
/// <param name="Inset">The stored part within the whole, from the lower left.</param>
public sealed record Picture(string Name, Texture Texture, Rect Source, Vector2 Size, Rect Inset)
{
    /// <summary>Units of a picture that make one unit of the world.</summary>
    public const float PerWorldUnit = 100;

    /// <summary>The point that lies on the thing's place, from 0 to 1, from the lower left.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    /// <summary>What doesn't stretch when the picture is drawn larger.</summary>
    public Border Border { get; init; }

    /// <summary>Points that the artist marked, such as those of a map's buttons, in units from the lower left.</summary>
    public IReadOnlyList<Vector2> Places { get; init; } = [];

    /// <summary>How the colours of the picture on which it lies have changed; null if there is none.</summary>
    public Repainting? Repainting { get; init; }

    /// <summary>Where the stored part lies around the pivot when the picture is drawn at its natural size, in units of the world.</summary>
    public Rect AreaInWorld
    {
        get
        {
            var corner = (new Vector2(Inset.X, Inset.Y) - Pivot * Size) / PerWorldUnit;
            return new(corner.X, corner.Y, Inset.Width / PerWorldUnit, Inset.Height / PerWorldUnit);
        }
    }

    /// <summary>The picture without colours, or itself if there is none.</summary>
    public Picture InGrey => Grey ?? this;

    internal Picture? Grey { get; set; }

    /// <summary>The picture with another point on its thing's place.</summary>
    /// <param name="point">In units from the lower left, such as one of its <see cref="Places"/>.</param>
    public Picture HeldAt(Vector2 point) => this with { Pivot = point / Size };

    /// <summary>A whole texture as one picture.</summary>
    public static Picture Of(string name, Texture texture, float pixelsPerUnit = 1)
    {
        var size = new Vector2(texture.Width, texture.Height) / pixelsPerUnit;
        return new(name, texture, new(0, 0, 1, 1), size, new(0, 0, size.X, size.Y));
    }
}

/// <summary>Widths from the edges inwards, in units.</summary>
public readonly record struct Border(float Left, float Bottom, float Right, float Top)
{
    public bool IsEmpty => this == default;
}
