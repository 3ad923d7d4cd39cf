namespace Custom;

internal static class PartListExtensions
{
    /// <summary>Refreshes each part of the map. A part that fails is hidden until the map is opened again, and the others stay.</summary>
    public static void Refresh<T>(this List<T> parts, Action<T> refresh) where T : Part => parts.RemoveAll(part =>
    {
        if (Guarded.Call(part, refresh)) return false;
        part.Thing.Active = false;
        return true;
    });
}
