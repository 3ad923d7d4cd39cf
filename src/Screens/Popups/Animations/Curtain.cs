namespace VelModule.Lynxwood;

/// <summary>What darkens the screen behind a popup.</summary>
internal static class Curtain
{
    public const float DefaultAlpha = 0.75f;

    public static void FadeIn(Image? curtain, float alpha, float seconds)
    {
        if (curtain is null) return;
        curtain.Tint = Color.Black.WithAlpha(0);
        curtain.FadeTo(alpha, seconds);
    }
}
