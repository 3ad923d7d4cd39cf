namespace Custom;

/// <summary>Fits texts from servers, which may be longer than expected.</summary>
public static class LongText
{
    private const float MinLetterSize = 18;

    /// <summary>Reduces the letter size if the text is too high.</summary>
    /// <param name="most">Available height.</param>
    /// <returns>Height of the text, at most <paramref name="most"/>.</returns>
    public static float FitInto(this Label words, float most)
    {
        if (words.Extent.Y > most) words.Size = Math.Max(MinLetterSize, words.Size * MathF.Sqrt(most / words.Extent.Y));
        return Math.Min(words.Extent.Y, most);
    }
}
