using Core = VelModule.Core.TWTool;

namespace TWCommon;

/// <summary>Forwards to the texture functions of <see cref="Core"/>.</summary>
public static partial class TWTool
{
    public static Texture CreateDummyTexture(int width, int height, Color color) => Core.CreateDummyTexture(width, height, color);

    public static Vector2 GetScreenPixelSize() => Core.GetScreenPixelSize();

    /// <inheritdoc cref="Core.MergeTexture2D"/>
    public static void MergeTexture2D(Texture obj, IEnumerable<Texture> textures, int xCount, int yCount)
    {
        Debugger.Assert(xCount > 0, "TWTool.MergeTexture2D xCount is less than or equal to 0");
        Debugger.Assert(yCount > 0, "TWTool.MergeTexture2D yCount is less than or equal to 0");
        Core.MergeTexture2D(obj, textures, xCount, yCount);
    }

    public static void ConvertToNonTransparent(Texture obj) => Core.ConvertToNonTransparent(obj);

    public static Color UIntToColor(uint color) => Core.UIntToColor(color);

    public static uint ColorToUInt(Color color) => Core.ColorToUInt(color);
}
