namespace Custom;

/// <summary>Lists of the goals and entities that designers can select. Each call creates a new list.</summary>
public static class EditorTables
{
    /// <summary>Index of the first fruit in the palette.</summary>
    public const int FirstSelectedEntityForPlacement = 7;

    extension(CustomGameInitializer game)
    {
        /// <summary>Goals that designers can select for a level, with their labels.</summary>
        public IReadOnlyList<GoalRow> Missions => GoalRows.Make(game);

        /// <summary>Entities in the order of the palette.</summary>
        public IReadOnlyList<Entity> ForPlacementEntities => Palette.Make(game);
    }
}
