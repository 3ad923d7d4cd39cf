namespace VelModule.TWPool;

/// <summary>How many things of a name are made ahead of need.</summary>
public sealed record WarmUpInfo(string ItemName, int Count);
