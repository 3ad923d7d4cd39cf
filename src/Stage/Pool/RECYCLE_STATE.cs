namespace VelModule.TWPool;

public enum RECYCLE_STATE
{
    /// <summary>Returned in this frame. It can be reused from the next frame on.</summary>
    ABANDONED,

    /// <summary>Free to be used.</summary>
    PREPARED,

    OCCUPIED,
}
