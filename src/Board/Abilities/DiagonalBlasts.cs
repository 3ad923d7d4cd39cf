namespace Custom;

/// <summary>Animations of abilities that clear diagonals.</summary>
internal static class DiagonalBlasts
{
    private const float SecondBandDelay = 0.5f; // seconds between the rising and the falling diagonal of a wide cross
    private const float Side = 70; // distance of a wide diagonal's outer lines from its center, in board units along each axis

    public static Task ShowCross(Blast blast)
    {
        DrawDiagonals(blast);
        blast.HoldMergedTile().Forget();
        return blast.RunOutwards(tile => PushOutwards(blast, tile));
    }

    public static Task ShowCrossAndLines(Blast blast)
    {
        var ability = (RemoveLineAndDiagonalCrossAbility)blast.Ability;
        DrawDiagonals(blast);
        if (ability.Line.HasFlag(FlagLineDirection.HORIZONTAL)) LineBlasts.Draw(blast, ability.Color, 90);
        if (ability.Line.HasFlag(FlagLineDirection.VERTICAL)) LineBlasts.Draw(blast, ability.Color, 0);
        blast.HoldMergedTile().Forget();
        return blast.RunOutwards(tile =>
        {
            PushOutwards(blast, tile);
            if (tile.Y == blast.Origin.Y) blast.PushAside(tile, LineDirection.HORIZONTAL);
            if (tile.X == blast.Origin.X) blast.PushAside(tile, LineDirection.VERTICAL);
        });
    }

    /// <summary>Shows two diagonals, each three lines wide: first the rising one, then the falling one.</summary>
    public static Task ShowWideCross(Blast blast)
    {
        DrawWide().Forget();
        blast.HoldMergedTile().Forget();
        return blast.RunOutwards(tile => PushOutwards(blast, tile), tile => IsFalling(tile) ? SecondBandDelay : 0);

        bool IsFalling(Tile tile) => (tile.X - blast.Origin.X) * (tile.Y - blast.Origin.Y) < 0;

        async Task DrawWide()
        {
            DrawBand(AngleOfRising(blast), new(Side, -Side));
            await blast.Delay(SecondBandDelay);
            DrawBand(-AngleOfRising(blast), new(Side, Side));
        }

        void DrawBand(float angle, Vector2 side)
        {
            blast.ShakeBoard();
            foreach (var offset in (ReadOnlySpan<Vector2>)[Vector2.Zero, side, -side]) LineBlasts.Draw(blast, ColorOf(blast), angle, offset);
        }
    }

    private static void DrawDiagonals(Blast blast)
    {
        LineBlasts.Draw(blast, ColorOf(blast), AngleOfRising(blast));
        LineBlasts.Draw(blast, ColorOf(blast), -AngleOfRising(blast));
    }

    // Pushes the tile's neighbors that are farther from the origin than the tile itself. Does nothing in the origin's row and column.
    private static void PushOutwards(Blast blast, Tile tile)
    {
        if (tile.X == blast.Origin.X || tile.Y == blast.Origin.Y) return;
        blast.Push(tile, tile.Y > blast.Origin.Y ? tile.Up : tile.Down, tile.X > blast.Origin.X ? tile.Right : tile.Left);
    }

    private static ColorIndex ColorOf(Blast blast) => ((RemoveDiagonalCrossAbility)blast.Ability).Color;

    // Returns the angle of the rising diagonal from the vertical. It isn't exactly 45 degrees, because tiles are taller than wide.
    private static float AngleOfRising(Blast blast) => float.RadiansToDegrees(MathF.Atan2(blast.View.TileSize.Y, blast.View.TileSize.X)) - 90;
}
