namespace Custom;

/// <summary>Makes texts from servers fit into their labels, because they may be longer than expected.</summary>
public static class LongText
{
    private const float MinLetterSize = 18;

    /// <summary>Reduces the letter size if the text is too tall.</summary>
    /// <param name="maxHeight">Available height.</param>
    /// <returns>Height of the text, at most <paramref name="maxHeight"/>.</returns>
    public static float FitInto(this Label label, float maxHeight)
    {
        if (label.Extent.Y > maxHeight) label.Size = Math.Max(MinLetterSize, label.Size * MathF.Sqrt(maxHeight / label.Extent.Y));
        return Math.Min(label.Extent.Y, maxHeight);
    }
}
