namespace Custom;

/// <summary>What designers choose from, made anew at each call.</summary>
public static class EditorTables
{
    /// <summary>What the editor begins with: the place of a fruit in the palette.</summary>
    public const int FirstSelectedEntityForPlacement = 7;

    extension(CustomGameInitializer game)
    {
        /// <summary>The goals of levels, with their names.</summary>
        public IReadOnlyList<GoalRow> Missions => GoalRows.Make(game);

        /// <summary>What lies on boards, as the palette shows it.</summary>
        public IReadOnlyList<Entity> ForPlacementEntities => Palette.Make(game);
    }
}
