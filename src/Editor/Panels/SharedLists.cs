namespace Custom;

/// <summary>Returns changed copies of lists. The lists themselves must not change: copies of a level share them with each other and the game.</summary>
internal static class SharedLists
{
    public static List<T> With<T>(this List<T> list, int index, T value)
    {
        List<T> copy = [.. list];
        copy[index] = value;
        return copy;
    }
}
