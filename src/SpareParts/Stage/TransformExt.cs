using Coppermere.Stage;

namespace Tarnwick;

public static class TransformExt
{
    public static void SetLocalPositionXY(this Thing thing, float x, float y) => thing.Position = new(x, y);

    public static void SetLocalPositionX(this Thing thing, float x) => thing.Position = thing.Position with { X = x };

    public static void SetLocalPositionY(this Thing thing, float y) => thing.Position = thing.Position with { Y = y };

    public static void AddLocalPositionX(this Thing thing, float x) => thing.SetLocalPositionX(thing.Position.X + x);

    public static void AddLocalPositionY(this Thing thing, float y) => thing.SetLocalPositionY(thing.Position.Y + y);

    /// <summary>Among things with the same sorting order, those with higher values are drawn behind the others.</summary>
    public static void SetLocalPositionZ(this Thing thing, float z) => thing.Depth = z;

    public static void AddLocalPositionZ(this Thing thing, float z) => thing.Depth += z;

    public static void SetLocalScaleXY(this Thing thing, float x, float y) => thing.Scale = new(x, y);

    /// <param name="path">Names of children, separated by slashes, such as "Panel/Title".</param>
    public static T? GetChildComponentNamed<T>(this Thing parent, string path) where T : class => parent.Child(path)?.Find<T>();
}
