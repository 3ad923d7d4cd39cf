namespace VovUzorudid.Helios;

/// <summary>Somebody who is signed in with a service.</summary>
/// <param name="Id">Who he is there.</param>
/// <param name="Name">The name by which others see him there.</param>
/// <param name="Token">Proves that it is him: a secret.</param>
/// <param name="Picture">The address of his face there. Null where the service tells none.</param>
public sealed record SocialIdentity(string Id, string Name, string Token, string? Picture = null);
