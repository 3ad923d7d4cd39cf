namespace Custom;

/// <summary>Jigsaw puzzle under the pieces. When it is complete, a toy jumps out and flies to its goal.</summary>
public sealed class PuzzleView : CustomEntityView
{
    private const float EndScale = 0.25f;

    public override async Task OnAchieveMission(PlayGameView view, Vector2 goalPosition, Tile? tile, Entity? removedEntity)
    {
        if (removedEntity is not Puzzle puzzle) return;
        Thing.Position += new Vector2(puzzle.Width - 1, puzzle.Height - 1) * view.TileSize / 2;
        Body[0].Show(LookPlaceholders.Fill("{toy}", puzzle), puzzle, ColorIndex.NONE);
        var (small, large) = (Math.Min(puzzle.Width, puzzle.Height), Math.Max(puzzle.Width, puzzle.Height));
        PlayEffect($"GetPuzzle{small}x{large}");

        Thing.Scale = new(small == large ? small / 3f : small / 2f); // the toy's picture has the size of the largest puzzle, so it shrinks for others
        _ = Thing.PunchScale(new(0.15f), Tuning.PuzzleModeDelay);
        await Wait.Seconds(Tuning.PuzzleModeDelay, WhileLive);
        _ = Thing.ScaleTo(EndScale, Tuning.PuzzleMoveSecond).With(Tuning.PuzzleScaleEasing);
        await Thing.SlideToWorld(Goal ?? (() => goalPosition), Tuning.PuzzleMoveSecond).With(Tuning.PuzzleMoveEasing);
    }
}
