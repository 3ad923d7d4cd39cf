namespace VelModule.TWPool;

/// <summary>Number of items to create in advance for a name.</summary>
public sealed record WarmUpInfo(string ItemName, int Count);
