using System.Diagnostics.CodeAnalysis;
using VelModule.Core;

namespace Coppermere.Player;

/// <summary>The record of a level as early versions stored it: its number, stars, losses before the first win and losses since the last.</summary>
[SuppressMessage("Design", "CA1051", Justification = "It is a form to fill in, and does nothing.")]
public sealed class ULD
{
    public int lobi, sc, fc, sfc;
    public int dirty = 1;

    /// <summary>An empty one where nothing is stored.</summary>
    public static UserLevelData Load(int level)
    {
        var old = new JsonPreferences<ULD>(UserLevelData.GetKey(level)).Get(new());
        return new(level) { StarCount = old.sc, FailCount = old.fc, StraightFailCount = old.sfc, Dirty = old.dirty };
    }
}
