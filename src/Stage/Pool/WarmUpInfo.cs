namespace VelModule.TWPool;

/// <summary>Number of items to create in advance from the template with this name.</summary>
public sealed record WarmUpInfo(string ItemName, int Count);
