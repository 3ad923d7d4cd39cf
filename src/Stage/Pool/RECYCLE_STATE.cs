namespace VelModule.TWPool;

/// <summary>Where a pooled thing is on its way from one borrower to the next.</summary>
public enum RECYCLE_STATE
{
    /// <summary>Given back in this frame; nobody gets it before the next.</summary>
    ABANDONED,

    /// <summary>It lies on the shelf.</summary>
    PREPARED,

    /// <summary>Lent.</summary>
    OCCUPIED,
}
