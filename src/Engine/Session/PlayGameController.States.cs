namespace Dovudaz;

// The state stack. The top state receives updates and input.
public partial class PlayGameController
{
    private GameState[] _states;
    private List<GameState> _stack = [];

    /// <summary>All states of the session, whether on the stack or not.</summary>
    public IReadOnlyList<GameState> States => _states;

    /// <summary>States on the stack, top first.</summary>
    public IEnumerable<GameState> CurrentStates => _stack.AsEnumerable().Reverse();

    private GameState? CurrentState => _stack is [.., var top] ? top : null;

    public GameState? GetState(GameStateIndex index)
    {
        foreach (var state in _states)
        {
            if (state.Index == index) return state;
        }

        return null;
    }

    public GameStateIndex GetCurrentStateIndex() => CurrentState?.Index ?? GameStateIndex.NONE;

    /// <summary>False before the game starts and after the session is destroyed.</summary>
    public bool CanPlay() => _stack.Count > 0;

    /// <summary>Enters a state, which may push others in turn. Ignores states that the game doesn't have.</summary>
    public void PushState(GameStateIndex nextStateIndex, object? param = null)
    {
        if (GetState(nextStateIndex) is not { } state) return;

        if (EditorLogger.EnableLog) EditorLogger.Log($"PushState: {nextStateIndex}");
        _stack.Add(state);
        state.OnEnterState(this, param);
    }

    /// <summary>Leaves the top state and passes <paramref name="param"/> to the state below.</summary>
    public void PopState(object? param = null)
    {
        if (CurrentState is not { } top) return;

        if (EditorLogger.EnableLog) EditorLogger.Log($"PopState: {top.Index}, {param}");
        _stack.RemoveAt(_stack.Count - 1);
        top.OnLeaveState(this);
        CurrentState?.OnRestoreState(this, top.Index, param);
    }

    public void ClearAllState()
    {
        var states = _stack;
        _stack = [];
        for (var i = states.Count - 1; i >= 0; i--) states[i].Dispose();
    }

    /// <summary>Lets the player make moves while pieces fall.</summary>
    public void EnableInputOnDrop() => ((PlayGameState)GetState(GameStateIndex.PLAY)!).EnableHandleInput();

    public void DisableInputOnDrop() => ((PlayGameState)GetState(GameStateIndex.PLAY)!).DisableHandleInput();

    public void ShowCurrentStates()
    {
        if (EditorLogger.EnableLog)
            EditorLogger.Log($"ShowCurrentStates: {_stack.Count}{string.Concat(CurrentStates.Select(state => $"\n    State: {state.Index}"))}");
    }

    /// <summary>The player can make a move: the board is at rest and no input is being processed.</summary>
    public bool IsPlayersTurn() => CurrentState is ReadyGameState { OnSwapOfMerge: false };

    /// <summary>The player can make a move, or the level has ended.</summary>
    public bool IsWaiting() => IsPlayersTurn() || GetCurrentStateIndex() is GameStateIndex.FAIL or GameStateIndex.SUCCESS or GameStateIndex.NONE;
}
