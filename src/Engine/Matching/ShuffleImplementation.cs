using VovUzorudid.Diagnostics;

namespace Dovudaz;

/// <summary>
/// Moves the pieces round until the board offers a move. It is tried on a copy, so the real board is never left half
/// shuffled and the session draws nothing.
/// </summary>
public static class ShuffleImplementation
{
    private const int Attempts = 100;
    private const int AttemptsInOldColors = 50;

    /// <param name="isUnstable">Whether a match is to stand on the shuffled board.</param>
    public static async Task<StepResult> Shuffle(IPlayGameController controller, ShuffleReason reason, bool isUnstable)
    {
        if (FindOrder(controller, isUnstable) is not { } order)
        {
            Debugger.Info("Cannot Found Proper Shuffle Combination");
            return StepResult.GAME_OVER;
        }

        var moves = order.Apply(controller);
        if (controller.View is not { } view) return StepResult.FINISHED;

        foreach (var move in moves) move.To.Lock(); // each tile takes part once as the one that receives
        await view.OnShuffle(moves, reason);
        foreach (var move in moves) move.To.Unlock();
        return StepResult.FINISHED;
    }

    private static ShuffleOrder? FindOrder(IPlayGameController controller, bool isUnstable)
    {
        if (!controller.PlayingTiles.Exists(tile => tile.CanShuffle())) return null;

        using var copy = controller.Clone();
        var strategy = controller.Initializer.InteractionStrategy;
        var area = copy.CreateCurrentCameraBoardArea();
        for (var attempt = 0; attempt < Attempts; attempt++)
        {
            var order = ShuffleOrder.Draw(copy, changeColor: attempt >= AttemptsInOldColors);
            if (strategy.IsUnstable(copy, area) == isUnstable && strategy.IsInteractable(copy, area)) return order;

            copy.CloneTilesFrom(controller);
        }

        return null;
    }
}

/// <summary>A ring of tiles, each of which gets what lies on the next, perhaps in new colours.</summary>
internal sealed class ShuffleOrder
{
    private readonly int[] _ring;
    private readonly List<ColorIndex>? _colors;

    private ShuffleOrder(int[] ring, List<ColorIndex>? colors)
    {
        _ring = ring;
        _colors = colors;
    }

    /// <summary>Draws a ring and at once lays the pieces round on it.</summary>
    public static ShuffleOrder Draw(IPlayGameController controller, bool changeColor)
    {
        var ring = controller.PlayingTiles.FindAll(tile => tile.CanShuffle()).Shuffle(controller.Random);
        var order = new ShuffleOrder([.. ring.Select(tile => tile.Index)], changeColor ? [] : null);
        order.Apply(controller, recolor: _ =>
        {
            var color = controller.CalculateRandomColor();
            order._colors!.Add(color);
            return color;
        });
        return order;
    }

    /// <summary>Does the same to another board of the level.</summary>
    public List<ShuffleHistory> Apply(IPlayGameController controller) => Apply(controller, recolor: index => _colors![index]);

    private List<ShuffleHistory> Apply(IPlayGameController controller, Func<int, ColorIndex> recolor)
    {
        var tiles = Array.ConvertAll(_ring, index => controller.Tiles[index]);
        var contents = Array.ConvertAll(tiles, tile => tile.DetachShuffleEntities());
        List<ShuffleHistory> moves = [];
        var colored = 0;
        for (var i = 0; i < tiles.Length; i++)
        {
            var next = (i + 1) % tiles.Length;
            foreach (var entity in contents[next])
            {
                if (_colors is not null && entity is IColor piece) piece.Color = recolor(colored++);
            }

            tiles[i].AddOrUpdateEntities(contents[next]);
            tiles[i].Checked = true;
            moves.Add(new(tiles[next], tiles[i], contents[next], _colors is not null));
        }

        return moves;
    }
}
