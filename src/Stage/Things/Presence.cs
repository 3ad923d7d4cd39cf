using System.Diagnostics.CodeAnalysis;

namespace Coppermere.Stage;

/// <summary>References can outlive their thing or trait, so check them before use.</summary>
public static class Presence
{
    public static bool Exists([NotNullWhen(true)] this Thing? thing) => thing is { IsDestroyed: false };

    public static bool Exists([NotNullWhen(true)] this Trait? trait) => trait is { IsDestroyed: false };
}
