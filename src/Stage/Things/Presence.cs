using System.Diagnostics.CodeAnalysis;

namespace Coppermere.Stage;

/// <summary>A kept reference may outlive what it points to: ask before using it.</summary>
public static class Presence
{
    public static bool IsHere([NotNullWhen(true)] this Thing? thing) => thing is { IsGone: false };

    public static bool IsHere([NotNullWhen(true)] this Trait? trait) => trait is { IsGone: false };
}
