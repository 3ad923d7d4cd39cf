using System.Diagnostics.CodeAnalysis;

namespace Coppermere.Stage;

/// <summary>References can outlive their thing or trait, so check them before use.</summary>
public static class Presence
{
    public static bool IsHere([NotNullWhen(true)] this Thing? thing) => thing is { IsGone: false };

    public static bool IsHere([NotNullWhen(true)] this Trait? trait) => trait is { IsGone: false };
}
