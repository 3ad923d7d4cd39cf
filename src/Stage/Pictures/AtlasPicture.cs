using System.Numerics;

namespace Coppermere.Stage;

/// <summary>Where a baked picture lies on the pages of its atlas.</summary>
/// <param name="Name">The name of its drawing.</param>
/// <param name="Page">Counted from 0.</param>
/// <param name="Pixels">Its place on the page, from the upper left.</param>
/// <param name="Size">The size of the whole drawing, in units.</param>
/// <param name="Inset">What is stored of it, in units from the lower left; the transparent rim is left out.</param>
/// <param name="Border">What doesn't stretch, in units.</param>
public sealed record AtlasPicture(string Name, int Page, Rect Pixels, Vector2 Size, Rect Inset, Border Border)
{
    /// <summary>Points that the artist marked, such as those of a map's buttons, in units from the lower left.</summary>
    public IReadOnlyList<Vector2> Places { get; init; } = [];

    /// <summary>Null for most: they stand for themselves.</summary>
    public Ground? Ground { get; init; }
}

/// <summary>The picture on which another one lies, as large as it: together they are one.</summary>
/// <param name="Changes">Its colours there, for <see cref="Repainting"/>.</param>
public sealed record Ground(string Name, IReadOnlyList<string> Changes);
