namespace Tarnwick.MultiPlayer;

/// <summary>Sent by a player who is ready to play.</summary>
/// <param name="UserData">Describes the player.</param>
/// <param name="Message">What both players need to know about the game.</param>
public sealed record ReadyPacket(object? UserData, object? Message);
