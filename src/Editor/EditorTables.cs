namespace Custom;

/// <summary>Goals and entities that designers can select. Created again at each call.</summary>
public static class EditorTables
{
    /// <summary>Index of the first fruit in the palette.</summary>
    public const int FirstSelectedEntityForPlacement = 7;

    extension(CustomGameInitializer game)
    {
        /// <summary>Goals with their labels.</summary>
        public IReadOnlyList<GoalRow> Missions => GoalRows.Make(game);

        /// <summary>Entities in the order of the palette.</summary>
        public IReadOnlyList<Entity> ForPlacementEntities => Palette.Make(game);
    }
}
