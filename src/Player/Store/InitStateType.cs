namespace VovUzorudid.Store;

public enum InitStateType
{
    None = 0,
    Initializing = 1,
    Initialized = 2,
}
