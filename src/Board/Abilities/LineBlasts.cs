namespace Custom;

/// <summary>Animations of abilities that clear whole rows and columns.</summary>
internal static class LineBlasts
{
    private const float SecondBandDelay = 0.5f; // seconds between the rows and the columns of a wide cross

    /// <summary>Draws a line over all tiles that are hit in this direction, at the speed of the hits.</summary>
    /// <param name="blast">Blast to which the line belongs.</param>
    /// <param name="color">Color of the line. It is yellow if no fruit has this color.</param>
    /// <param name="angle">Degrees counterclockwise; 0 is a vertical line.</param>
    /// <param name="offset">Offset from the center of the blast's origin to the point from which the line grows.</param>
    public static void Draw(Blast blast, ColorIndex color, float angle, Vector2 offset = default)
    {
        var up = Vector2.Transform(Vector2.UnitY, Matrix3x2.CreateRotation(float.DegreesToRadians(angle)));
        var (ahead, back) = (blast.ReachOf(offset, up), blast.ReachOf(offset, -up));
        if (ahead + back == 0) return; // no visible tile is hit on this line
        blast.PlaySound("line_crash");
        blast.PlayEffect("LinePieceEffect" + FruitColor.NameOf(color), blast.Origin, offset, angle)
            ?.Thing.Find<Streaks>()?.Shoot(ahead, back, blast.SpeedTowards(up));
    }

    public static Task ShowLine(Blast blast)
    {
        var ability = (RemoveLineWithSpreadAbility)blast.Ability;
        return ShowLine(blast, ability.LineDirection, ability.Color);
    }

    /// <summary>Shows the boosters that clear a row or a column.</summary>
    public static Task ShowLineBooster(Blast blast) => ShowLine(blast, ((RemoveLineAbility)blast.Ability).LineDirection, ColorIndex.NO_COLOR);

    public static Task ShowCross(Blast blast)
    {
        var ability = (RemoveCrossWithSpreadAbility)blast.Ability;
        if (ability.DisplayType == RemoveCrossWithSpreadAbility.DISPLAY_COMBINATION)
        {
            Draw(blast, ability.Colors.FirstOrDefault(ColorIndex.NO_COLOR), AngleOf(LineDirection.HORIZONTAL));
            Draw(blast, ability.Colors.LastOrDefault(ColorIndex.NO_COLOR), AngleOf(LineDirection.VERTICAL));
        }

        blast.HoldMergedTile().Forget();
        return blast.RunOutwards(tile => blast.PushAside(tile, tile.X == blast.Origin.X ? LineDirection.VERTICAL : LineDirection.HORIZONTAL));
    }

    /// <summary>Clears three whole rows first, and then the remaining tiles of three columns.</summary>
    public static Task ShowWideCross(Blast blast)
    {
        var ability = (RemoveWideCrossWithSpreadAbility)blast.Ability;
        blast.PlayEffect("LineBomb" + FruitColor.NameOf(ability.Color), blast.Origin);
        DrawBands().Forget();
        return blast.RunOutwards(
            tile => blast.PushAside(tile, IsInColumns(tile) ? LineDirection.VERTICAL : LineDirection.HORIZONTAL),
            tile => IsInColumns(tile) ? SecondBandDelay : 0);

        bool IsInColumns(Tile tile) => Math.Abs(tile.Y - blast.Origin.Y) >= 2;

        async Task DrawBands()
        {
            for (var row = -1; row <= 1; row++) Draw(blast, ability.Color, 90, new(0, row * blast.View.TileSize.Y));
            await blast.Delay(SecondBandDelay);
            for (var column = -1; column <= 1; column++) Draw(blast, ability.Color, 0, new(column * blast.View.TileSize.X, 0));
        }
    }

    private static Task ShowLine(Blast blast, LineDirection line, ColorIndex color)
    {
        Draw(blast, color, AngleOf(line));
        return blast.RunOutwards(tile => blast.PushAside(tile, line));
    }

    private static float AngleOf(LineDirection line) => line == LineDirection.HORIZONTAL ? 90 : 0;
}
