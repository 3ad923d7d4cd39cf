namespace VovUzorudid.Store;

/// <summary>Of the way to the payment store.</summary>
public enum InitStateType
{
    None = 0,
    Initializing = 1,
    Initialized = 2,
}
