using System.Numerics;

namespace Coppermere.Stage;

/// <summary>An area of a texture that is drawn as one picture. Lengths are in picture units: those of the original artwork, whatever the resolution.</summary>
/// <param name="Source">Area in the texture, from 0 to 1, starting at the upper left.</param>
/// <param name="Size">Size of the whole picture, including the transparent border that isn't stored.</param>
/// <param name="Inset">The stored part within the whole picture, from the lower left.</param>
public sealed record Picture(string Name, Texture Texture, Rect Source, Vector2 Size, Rect Inset)
{
    /// <summary>Picture units per world unit.</summary>
    public const float PerWorldUnit = 100;

    /// <summary>Point of the picture that lies on the thing's position: (0, 0) is the lower left corner, (1, 1) the upper right one.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    /// <summary>Edges that keep their width when the picture is stretched.</summary>
    public Border Border { get; init; }

    /// <summary>Points marked by the artist, such as the places for buttons on a map, in picture units from the lower left corner.</summary>
    public IReadOnlyList<Vector2> MarkedPoints { get; init; } = [];

    /// <summary>Color changes of the <see cref="BasePicture"/>; null if this picture isn't drawn on another one.</summary>
    public Recoloring? Recoloring { get; init; }

    /// <summary>Area of the stored part relative to the pivot, at the picture's natural size, in world units.</summary>
    public Rect AreaInWorld
    {
        get
        {
            var corner = (new Vector2(Inset.X, Inset.Y) - Pivot * Size) / PerWorldUnit;
            return new(corner.X, corner.Y, Inset.Width / PerWorldUnit, Inset.Height / PerWorldUnit);
        }
    }

    /// <summary>The gray version, or the picture itself if there is none.</summary>
    public Picture ToGray => Gray ?? this;

    internal Picture? Gray { get; set; }

    /// <summary>Returns the picture with another pivot.</summary>
    /// <param name="point">In picture units from the lower left corner, for example one of the <see cref="MarkedPoints"/>.</param>
    public Picture WithPivot(Vector2 point) => this with { Pivot = point / Size };

    public static Picture Of(string name, Texture texture, float pixelsPerUnit = 1)
    {
        var size = new Vector2(texture.Width, texture.Height) / pixelsPerUnit;
        return new(name, texture, new(0, 0, 1, 1), size, new(0, 0, size.X, size.Y));
    }
}

/// <summary>Widths of the edges that aren't stretched with the rest of a picture, in units of the original artwork.</summary>
public readonly record struct Border(float Left, float Bottom, float Right, float Top)
{
    public bool IsEmpty => this == default;
}
