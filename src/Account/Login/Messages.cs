using System.ComponentModel;

namespace VovUzorudid.Helios;

// What the server of accounts is told, and what it answers. Members are called as they are on the wire.

public sealed record LoginParam(string userId, string password);

public sealed record GetSocialIdParam(string socialType, string socialId);

/// <param name="socialType">Where the player is signed in, in capital letters.</param>
/// <param name="socialId">Who he is there.</param>
/// <param name="previousId">The account that has it now; empty, but never left out, if there is none.</param>
public sealed record LinkSocialIdParam(string socialType, string socialId, [property: DefaultValue(null)] string previousId);

public sealed record UnlinkSocialIdParam(string socialType, string socialId);

public sealed record CreateIdResponse(string? result, string? reason, string? userId, string? password, string? session);

public sealed record LoginResponse(string? result, string? reason, string? session);

public sealed record DeleteIdResponse(string? result, string? reason);

public sealed record GetSocialIdResponse(string? result, string? reason, string? userId, string? password);

public sealed record LinkSocialIdResponse(string? result, string? reason);

public sealed record UnlinkSocialIdResponse(string? result, string? reason);
