using System.Diagnostics.CodeAnalysis;

namespace Coppermere.Stage;

/// <summary>Tells whether a thing or trait still exists. Check this before using a reference that may have outlived it.</summary>
public static class Presence
{
    public static bool Exists([NotNullWhen(true)] this Thing? thing) => thing is { IsDestroyed: false };

    public static bool Exists([NotNullWhen(true)] this Trait? trait) => trait is { IsDestroyed: false };
}
