namespace Dovudaz;

/// <summary>Result of the play state, from entering to leaving it.</summary>
/// <param name="StateChanged">An interaction was executed or a piece fell.</param>
/// <param name="Combo">Number of frames in which interactions were executed.</param>
public readonly record struct PlayGameStateResult(bool StateChanged, int Combo);

/// <summary>Executes a move and settles the board: each frame runs one gravity pass and one search for cascading matches, until nothing moves.</summary>
public class PlayGameState(GameStateIndex index, bool canHandleInput, bool hasSideDrops) : GameState(index)
{
    /// <summary>Parameter for entering the state: checks the board in the next frame, not immediately.</summary>
    public static readonly object WaitUpdate = "WaitUpdate";

    private const int Unknown = -1;

    private Gravity _gravity = new(hasSideDrops);
    private List<Tile> _candidates = [];
    private List<Tile> _growing = []; // tiles whose match may still grow, so that it has to wait
    private long _comboFrame;
    private int _settledChanges = Unknown; // value of Tally.Changes when the board was last at rest
    private bool _isFalling;
    private bool _isCollecting; // an entity was collected in place, e.g. a treasure, and more may follow

    /// <summary>The player can make moves while pieces fall.</summary>
    public bool CanHandleInput { get; private set; } = canHandleInput;

    public bool StateChanged { get; set; }

    protected int Combo { get; private set; }

    /// <summary>Creators can make any piece that the level's spawn settings ask for, not only normal pieces.</summary>
    protected virtual bool CanSpawnByGlobalSetting => true;

    public override void OnEnterState(IPlayGameController controller, object? param)
    {
        Initialize();
        if (param is null && controller.Tally.Changes == _settledChanges)
        {
            Leave(controller); // nothing has changed since the board was last at rest
            return;
        }

        foreach (var tile in controller.PlayingTiles) tile.ResetMatchStates();
        switch (param)
        {
            case IInteraction interaction:
                ExecuteInteractionInfo(controller, interaction);
                return;
            case IEnumerable<IInteraction> interactions:
                ExecuteInteractionInfos(controller, interactions);
                return;
            case not null:
                return;
        }

        DropAndMatch(controller);
        if (!IsSettled(controller)) return;

        if (!StateChanged) _settledChanges = controller.Tally.Changes;
        Leave(controller);
    }

    public override void Update(IPlayGameController controller)
    {
        if (IsSettled(controller)) Leave(controller);
        else DropAndMatch(controller);
    }

    public override void HandleUserInput(IPlayGameController controller, Tile[] tiles)
    {
        if (CanHandleInput) Interact(controller, tiles).Forget();
    }

    public override GameState CloneFor(IPlayGameController copy)
    {
        var clone = (PlayGameState)base.CloneFor(copy);
        clone._gravity = _gravity.Clone();
        clone._candidates = [];
        clone._growing = [];
        clone._settledChanges = Unknown;
        return clone;
    }

    public void EnableHandleInput() => CanHandleInput = true;

    public void DisableHandleInput() => CanHandleInput = false;

    public virtual void ExecuteInteractionInfos(IPlayGameController controller, IEnumerable<IInteraction> interactions)
    {
        foreach (var interaction in interactions) ExecuteInteractionInfo(controller, interaction);
    }

    protected void Initialize()
    {
        Combo = 0;
        _comboFrame = 0;
        _isFalling = _isCollecting = false;
        StateChanged = false;
    }

    /// <summary>The board is at rest, and the last gravity pass moved nothing.</summary>
    protected bool IsSettled(IPlayGameController controller) => !_isFalling && !_isCollecting && controller.IsBoardStable();

    /// <summary>Runs one frame while the board is not at rest.</summary>
    protected void DropAndMatch(IPlayGameController controller)
    {
        Land();
        var changes = controller.Tally.Changes;
        ValidateEntities(controller);
        _isCollecting = controller.Tally.Changes != changes;
        FindDroppableTiles(controller);
        FindMatch(controller);
    }

    /// <summary>Unlocks the tiles where pieces have landed. Call it before each gravity pass.</summary>
    protected void Land() => _gravity.Land();

    /// <summary>Runs one gravity pass. Returns true if a piece has moved.</summary>
    protected virtual bool FindDroppableTiles(IPlayGameController controller)
    {
        _isFalling = _gravity.Pass(controller, CanSpawnByGlobalSetting);
        StateChanged |= _isFalling;
        return _isFalling;
    }

    /// <summary>
    /// Searches the whole board for one match shape before trying the next. Postpones a tile, and all tiles that would match with it, while its
    /// match may still grow (the neighboring tile of the same color is busy) or its piece is about to fall further.
    /// </summary>
    protected virtual void FindMatch(IPlayGameController controller)
    {
        if (controller.Tally.Checked == 0) return;

        var isMoving = _isFalling || controller.Tally.Locks > 0;
        var strategy = controller.Initializer.InteractionStrategy;
        _candidates.Clear();
        _growing.Clear();
        foreach (var tile in controller.PlayingTiles)
        {
            if (!tile.Checked || tile.IsLocked()) continue;
            if (!strategy.MayMatch(controller, tile, byInput: false))
            {
                tile.Checked = false;
                continue;
            }

            var match = InteractionHelper.CreateMatchData(controller, tile, byInput: false);
            var isMatch = match.MatchCondition is not null;
            var mayFallFurther = isMoving && tile.DropCount != 0;
            if (match.Temporary)
            {
                _growing.Add(tile);
            }
            else if (!(isMatch && mayFallFurther))
            {
                tile.Checked = false;
                if (isMatch) _candidates.Add(tile);
            }

            match.Abandon();
        }

        while (_growing.Count > 0 && PostponeMatches(controller) > 0)
        {
        }

        if (_candidates.Count > 0) ExecuteMatches(controller);
    }

    protected void ExecuteInteractionInfo(IPlayGameController controller, IInteraction interaction)
    {
        _gravity.Restart();
        StateChanged = true;
        if (_comboFrame != controller.FrameCount)
        {
            _comboFrame = controller.FrameCount;
            Combo++;
        }

        interaction.PreExecute(controller);
        interaction.Execute(controller, Combo);
        interaction.PostExecute(controller);
    }

    // Separate from FindMatch, which runs every frame: there the lambda would allocate memory on every call, even if not reached.
    private int PostponeMatches(IPlayGameController controller) => _candidates.RemoveAll(tile => WaitsForOthers(controller, tile));

    private bool WaitsForOthers(IPlayGameController controller, Tile tile)
    {
        var match = InteractionHelper.CreateMatchData(controller, tile, byInput: false);
        var waits = match.MatchedTiles.Any(_growing.Contains);
        match.Abandon();
        if (!waits) return false;

        tile.Checked = true;
        _growing.Add(tile);
        return true;
    }

    private void ExecuteMatches(IPlayGameController controller)
    {
        var found = 0;
        foreach (var condition in controller.MatchConditions)
        {
            foreach (var tile in _candidates)
            {
                var match = InteractionHelper.CreateMatchData(controller, tile, byInput: false);
                if (!condition.CanMatch(match))
                {
                    match.Abandon();
                    continue;
                }

                match.MatchCondition = condition;
                found += match.MatchedTiles.Count + 1;
                ExecuteInteractionInfo(controller, match);
            }
        }

        if (found > 0) controller.OnCascade(found);
    }

    private async Task Interact(IPlayGameController controller, Tile[] tiles)
    {
        if (await controller.Interact(tiles) is not { } interactions || controller.GetCurrentStateIndex() != Index) return;

        if (EditorLogger.EnableLog) EditorLogger.Log($"Interact: {tiles[0]}, {string.Join(',', interactions)}");
        ExecuteInteractionInfos(controller, interactions);
    }

    private static void ValidateEntities(IPlayGameController controller)
    {
        if (!controller.Tally.MayContain(EntityRules.Validates)) return;

        foreach (var tile in controller.Tiles)
        {
            if ((tile.Entities.Rules & EntityRules.Validates) == 0) continue;

            foreach (var entity in tile.Entities.ToArray()) (entity as IValidateEntity)?.Validate(tile, controller);
        }
    }

    private void Leave(IPlayGameController controller) => controller.PopState(new PlayGameStateResult(StateChanged, Combo));
}

/// <summary>The play state of the swap game: pieces slide in from the side where none can come from above.</summary>
public class Match3PlayGameState(GameStateIndex index = GameStateIndex.PLAY, bool canHandleInput = false)
    : PlayGameState(index, canHandleInput, hasSideDrops: true);
