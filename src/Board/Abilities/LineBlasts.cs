namespace Custom;

/// <summary>What clears whole rows and columns.</summary>
internal static class LineBlasts
{
    private const float SecondBand = 0.5f; // seconds by which the columns of a wide cross follow its rows

    /// <summary>A line as long as the tiles that it reaches, and as fast as they are hit.</summary>
    /// <param name="blast">Its origin is on the line.</param>
    /// <param name="color">Anything but a fruit's colour looks golden.</param>
    /// <param name="angle">Upright unless turned.</param>
    /// <param name="offset">From the middle of the origin.</param>
    public static void Draw(Blast blast, ColorIndex color, float angle, Vector2 offset = default)
    {
        var up = Vector2.Transform(Vector2.UnitY, Matrix3x2.CreateRotation(float.DegreesToRadians(angle)));
        var (ahead, back) = (blast.ReachOf(offset, up), blast.ReachOf(offset, -up));
        if (ahead + back == 0) return; // beyond the edge of the board
        blast.PlaySound("line_crash");
        blast.Draw("LinePieceEffect" + FruitColor.NameOf(color), blast.Origin, offset, angle)
            ?.Thing.Find<Streaks>()?.Shoot(ahead, back, blast.SpeedTowards(up));
    }

    public static Task ShowLine(Blast blast)
    {
        var ability = (RemoveLineWithSpreadAbility)blast.Ability;
        return ShowLine(blast, ability.LineDirection, ability.Color);
    }

    /// <summary>One of the player's tools.</summary>
    public static Task ShowMissile(Blast blast) => ShowLine(blast, ((RemoveLineAbility)blast.Ability).LineDirection, ColorIndex.NO_COLOR);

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

    /// <summary>Three rows, and then what is left of three columns.</summary>
    public static Task ShowWideCross(Blast blast)
    {
        var ability = (RemoveWideCrossWithSpreadAbility)blast.Ability;
        blast.Draw("LineBomb" + FruitColor.NameOf(ability.Color), blast.Origin);
        DrawBands().Forget();
        return blast.RunOutwards(
            tile => blast.PushAside(tile, IsInColumns(tile) ? LineDirection.VERTICAL : LineDirection.HORIZONTAL),
            tile => IsInColumns(tile) ? SecondBand : 0);

        bool IsInColumns(Tile tile) => Math.Abs(tile.Y - blast.Origin.Y) >= 2;

        async Task DrawBands()
        {
            for (var row = -1; row <= 1; row++) Draw(blast, ability.Color, 90, new(0, row * blast.View.TileSize.Y));
            await blast.Delay(SecondBand);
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
