namespace Dovudaz.BaseSerializer;

/// <summary>
/// Defines what level files store of each class.
/// Binary files store the items by position, so new items must come last. JSON files store them by name.
/// "name=Member": the names of item and member differ in more than upper and lower case.
/// "(int)", "(bool)", "(ints)": placeholders for items that are no longer used.
/// "name-": read from older binary files; new binary files contain null.
/// </summary>
internal static class RecordForms
{
    public static readonly RecordForm[] Rows =
    [
        new(typeof(LevelData), "width height tiles allowedMove missions globalSettings author", named: "description"),
        new(typeof(TileData), "visible canPassThroughPiece dropDirections entities", named: "dropDirection"),

        // Data of entities that cover a rectangle of tiles
        new(typeof(RectParameter), "x y width height"),
        new(typeof(ColorAndRectParameter), "x y width height color"),
        new(typeof(DurabilityAndRectParameter), "x y width height durability"),
        new(typeof(ColorAndRectAndDurabilityParameter), "x y width height color durability"),
        new(typeof(RechargeableDurabilityAndRectParameter), "x y width height durability rechargeCount"),
        new(typeof(ColorListAndRectParameter), "x y width height colors- colorIndices"),
        new(typeof(BossParameter), "x y width height color durability direction"),
        new(typeof(CollectColorLockParameter), "X Y Width Height Color Durability Order"),
        new(typeof(DirectionClearParameter), "X Y Width Height Durability Color Direction Order"),

        // Data of entities that take several hits
        new(typeof(DurabilityParameter), "Durability"),
        new(typeof(CoverParameter), "Durability isFixed"),
        new(typeof(CountAndDurabilityParameter), "Durability count"),
        new(typeof(DurabilityAndActiveParameter), "Durability IsActive"),
        new(typeof(DurabilityAndColorParameter), "Durability Color"),
        new(typeof(DurabilityAndGroupParameter), "Durability Group"),
        new(typeof(DurabilityAndMoveParameter), "Durability Move"),

        // Data of entities with a color, a direction or a group
        new(typeof(ColorParameter), "Color"),
        new(typeof(TimeBombParameter), "Color timeCount"),
        new(typeof(ColorAndLineDirectionParameter), "Color LineDirection"),
        new(typeof(LineDirectionParameter), "LineDirection"),
        new(typeof(DirectionParameter), "direction"),
        new(typeof(PortalParameter), "direction targetIndex"),
        new(typeof(GroupParameter), "Group"),
        new(typeof(GroupAndOrderParameter), "Group Order"),
        new(typeof(OrderParameter), "Order"),
        new(typeof(ZeroParameter), "(int)"),

        // Data of paths
        new(typeof(PathParameter), "type input output"),
        new(typeof(ConveyorParameter), "type input output targetIndex"),
        new(typeof(RollUpParameter), "type input output isBegin"),

        // Data of goals
        new(typeof(GoalParameter), "AutoCalculated Goal"),
        new(typeof(ColorAndGoalParameter), "Color AutoCalculated Goal"),
        new(typeof(EntityAndGoalParameter), "Entity Goal"),

        // Data of entities that create others
        new(typeof(EntityParameter), "entity"),
        new(typeof(CreatorParameter), "creatorSelections"),
        new(typeof(CreatorSelectionParameter), "(int) selected createdEntity"),
        new(typeof(SpawnConditionParameter),
            "(int) minCount maxCount generateInterval spawnCountPerTurn creatorEntity maxRate spawnProbability"),
        new(typeof(MysteryParameter), "generatableEntities"),
        new(typeof(MysteryProbability), "probability"),

        // Data of settings
        new(typeof(NormalPieceGlobalSettingParameter), "(int) (ints) (bool) ColorPriorities"),
        new(typeof(ScoreParameter), "scores isAuto"),
        new(typeof(CameraParameter), "cameraDetailDatas=CameraDetails"),
        new(typeof(CameraDetailParameter), "x y cameraType searchDirection offset missionDatas=Missions"),
        new(typeof(MinMax), "min max"),
        new(typeof(CascadingOptionParameter), "options"),
        new(typeof(CascadingOption), "startMove endMove rate"),
        new(typeof(DifficultyParameter), "Hard VeryHard ExpectedFailCount IsTutorial"),
        new(typeof(TimeBombGlobalSettingParameter), "creationTimeCount"),
        new(typeof(ReverseGravityGlobalSettingParameter), "fillLength"),
        new(typeof(BossGlobalSettingParameter),
            "health spawnEvenIfNotInMission spawnDirection abilityInterval abilityTargetTileCount attackEntityIndex "
            + "maxAttackEntityOnScreen moveTiles moveInterval directionChangeProbability"),
        new(typeof(BoosterGlobalSettingParameter),
            "boosterIndex=Index useCustomSetting missionData=BoosterMission createEntities=CreateBoosters"),
    ];

    private static readonly Dictionary<Type, RecordForm> ByType = Rows.ToDictionary(form => form.Type);

    public static RecordForm Of(Type type) =>
        ByType.GetValueOrDefault(type) ?? throw new NotSupportedException($"Level files have no record for {type.Name}.");
}
