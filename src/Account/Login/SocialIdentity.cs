namespace VovUzorudid.Helios;

/// <summary>A player's identity in a social service.</summary>
/// <param name="Token">Secret that proves this identity. Never log it.</param>
/// <param name="Picture">Address of the player's picture. Null if the service provides none.</param>
public sealed record SocialIdentity(string Id, string Name, string Token, string? Picture = null);
