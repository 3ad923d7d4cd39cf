namespace Custom;

/// <summary>Parts of the map that show by themselves how things stand.</summary>
internal static class SelfKept
{
    /// <summary>Each has its turn. One that fails is gone until the map is opened anew, and the others stay.</summary>
    public static void Refresh<T>(this List<T> parts, Action<T> refresh) where T : Part => parts.RemoveAll(part =>
    {
        if (Guarded.Call(part, refresh)) return false;
        part.Thing.Active = false;
        return true;
    });
}
