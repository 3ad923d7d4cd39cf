namespace Custom;

/// <summary>Copies of a level share its lists, also with the game that it is made of: a panel puts another list in their place.</summary>
internal static class SharedLists
{
    public static List<T> With<T>(this List<T> list, int index, T value)
    {
        List<T> copy = [.. list];
        copy[index] = value;
        return copy;
    }
}
