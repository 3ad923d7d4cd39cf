using System.Numerics;

namespace Coppermere.Stage;

/// <summary>Position and size of a baked picture in its atlas.</summary>
/// <param name="Pixels">Area on the page in pixels, from the upper left.</param>
/// <param name="Size">Size of the whole drawing, in units of the artwork.</param>
/// <param name="Inset">The stored part of the drawing, without its transparent border, in units from the lower left corner.</param>
/// <param name="Border">Widths of the edges that aren't stretched, in units of the artwork.</param>
public sealed record AtlasPicture(string Name, int Page, Rect Pixels, Vector2 Size, Rect Inset, Border Border)
{
    /// <summary>Points marked by the artist, such as the places for buttons on a map, in units of the artwork from the lower left corner.</summary>
    public IReadOnlyList<Vector2> MarkedPoints { get; init; } = [];

    /// <summary>Another picture on which this one is drawn; null for most pictures.</summary>
    public BasePicture? BasePicture { get; init; }
}

/// <summary>Another picture of the same size, on which this one is drawn.</summary>
/// <param name="Changes">Color changes of the picture underneath, see <see cref="Recoloring"/>.</param>
public sealed record BasePicture(string Name, IReadOnlyList<string> Changes);
