using System.Globalization;
using System.Numerics;

namespace Coppermere.Stage;

/// <summary>Red, green, blue and alpha from 0 to 1, not premultiplied.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(1, 1, 1, 0);

    /// <param name="hex">"#RRGGBB" or "#RRGGBBAA"; the # is optional.</param>
    public static Color Parse(string hex) =>
        TryParse(hex, out var color) ? color : throw new FormatException($"\"{hex}\" is not a color.");

    public static bool TryParse(ReadOnlySpan<char> hex, out Color color)
    {
        color = default;
        hex = hex.TrimStart('#');
        if (hex.Length is not (6 or 8)) return false;
        if (!uint.TryParse(hex, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits)) return false;
        if (hex.Length == 6) bits = bits << 8 | 0xFF;
        color = new((bits >> 24) / 255f, (bits >> 16 & 0xFF) / 255f, (bits >> 8 & 0xFF) / 255f, (bits & 0xFF) / 255f);
        return true;
    }

    public static Color Lerp(Color from, Color to, float share) =>
        FromVector(Vector4.Lerp(from.ToVector(), to.ToVector(), share));

    public static Color operator *(Color left, Color right) => FromVector(left.ToVector() * right.ToVector());

    public Color ToGray()
    {
        var luminance = 0.3f * R + 0.59f * G + 0.11f * B;
        return new(luminance, luminance, luminance, A);
    }

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Converts to RGBA bytes with premultiplied alpha, as the graphics card expects them.</summary>
    public uint Pack(float opacity = 1)
    {
        var alpha = Math.Clamp(A * opacity, 0, 1);
        var color = Vector4.Clamp(new(R, G, B, 1), Vector4.Zero, Vector4.One) * (alpha * 255) + new Vector4(0.5f);
        return (uint)color.X | (uint)color.Y << 8 | (uint)color.Z << 16 | (uint)color.W << 24;
    }

    /// <summary>Like <see cref="Pack"/>, but for additive blending.</summary>
    public uint PackLight(float opacity = 1) => Pack(opacity) & 0x00FFFFFF;

    private static Color FromVector(Vector4 color) => new(color.X, color.Y, color.Z, color.W);

    private Vector4 ToVector() => new(R, G, B, A);
}
