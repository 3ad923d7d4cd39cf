namespace Tarnwick.MultiPlayer;

/// <summary>What somebody says when he is ready to play.</summary>
/// <param name="UserData">Who he is.</param>
/// <param name="Message">What both need to know of the game.</param>
public sealed record ReadyPacket(object? UserData, object? Message);
