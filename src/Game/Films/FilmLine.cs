namespace Custom;

/// <summary>What one of the friends says in a film.</summary>
/// <param name="Friend">The name of the picture.</param>
/// <param name="Text">Short enough for a bubble.</param>
public sealed record FilmLine(string Friend, string Text);
