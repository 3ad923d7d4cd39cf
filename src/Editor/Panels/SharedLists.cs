namespace Custom;

/// <summary>Changes copies of lists, because copies of a level share their lists with each other and with the game.</summary>
internal static class SharedLists
{
    public static List<T> With<T>(this List<T> list, int index, T value)
    {
        List<T> copy = [.. list];
        copy[index] = value;
        return copy;
    }
}
