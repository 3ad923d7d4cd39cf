namespace Custom;

/// <summary>Servers may write more to players than there is room for.</summary>
public static class LongText
{
    private const float SmallestLetters = 18;

    /// <summary>Writes a text smaller that is too high.</summary>
    /// <param name="most">The room that there is for it.</param>
    /// <returns>How much of it the text needs.</returns>
    public static float FitInto(this Label words, float most)
    {
        if (words.Extent.Y > most) words.Size = Math.Max(SmallestLetters, words.Size * MathF.Sqrt(most / words.Extent.Y));
        return Math.Min(words.Extent.Y, most);
    }
}
