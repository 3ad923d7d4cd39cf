using System.Diagnostics.CodeAnalysis;
using VelModule.Core;

namespace Coppermere.Player;

/// <summary>Record of a level in early versions: number, stars, losses before the first win, and losses since the last win.</summary>
[SuppressMessage("Design", "CA1051", Justification = "Plain data for serialization.")]
public sealed class ULD
{
    public int lobi, sc, fc, sfc;
    public int dirty = 1;

    /// <summary>Returns an empty record if nothing is stored.</summary>
    public static UserLevelData Load(int level)
    {
        var old = new JsonPreferences<ULD>(UserLevelData.GetKey(level)).Get(new());
        return new(level) { StarCount = old.sc, FailCount = old.fc, StraightFailCount = old.sfc, Dirty = old.dirty };
    }
}
