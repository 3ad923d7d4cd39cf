namespace VovUzorudid.Store;

/// <summary>How far the game has got on its way to the payment store.</summary>
public enum InitStateType
{
    None = 0,
    Initializing = 1,
    Initialized = 2,
}
