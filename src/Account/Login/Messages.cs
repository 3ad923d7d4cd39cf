using System.ComponentModel;

namespace VovUzorudid.Helios;

// Requests to the account server and its responses. Members are named as in the protocol.

public sealed record LoginParam(string userId, string password);

public sealed record GetSocialIdParam(string socialType, string socialId);

/// <param name="socialType">Name of the social service, in capital letters.</param>
/// <param name="socialId">The player's ID in this service.</param>
/// <param name="previousId">Account that the sign-in was linked to until now. Empty if there was none; the server requires the field.</param>
public sealed record LinkSocialIdParam(string socialType, string socialId, [property: DefaultValue(null)] string previousId);

public sealed record UnlinkSocialIdParam(string socialType, string socialId);

public sealed record CreateIdResponse(string? result, string? reason, string? userId, string? password, string? session);

public sealed record LoginResponse(string? result, string? reason, string? session);

public sealed record DeleteIdResponse(string? result, string? reason);

public sealed record GetSocialIdResponse(string? result, string? reason, string? userId, string? password);

public sealed record LinkSocialIdResponse(string? result, string? reason);

public sealed record UnlinkSocialIdResponse(string? result, string? reason);
