using VovUzorudid.Helios;

namespace Coppermere.Account;

/// <summary>Stores accounts and the social sign-ins that are linked to them.</summary>
public static class AccountServer
{
    private const string NotProven = "The token doesn't prove this sign-in.";

    public static FolderServer Make(ServerFolder folder) => new(folder, new Dictionary<string, Func<ServerCall, object>>
    {
        ["CreateId"] = CreateId,
        ["Login"] = call => Login(call, call.Read<LoginParam>()),
        ["DeleteId"] = DeleteId,
        ["GetSocialId"] = call => GetSocialId(call, call.Read<GetSocialIdParam>()),
        ["LinkSocialId"] = call => LinkSocialId(call, call.Read<LinkSocialIdParam>()),
        ["UnlinkSocialId"] = call => UnlinkSocialId(call, call.Read<UnlinkSocialIdParam>()),
    })
    {
        Open = ["CreateId", "Login"],
    };

    /// <summary>Whether a player's sign-in leads to the account. Call it only within <see cref="ServerFolder.RunExclusively"/>.</summary>
    public static bool HasOwner(ServerFolder folder, string userId) => folder.ReadAllBut<Person>(Person.Kind, "").Any(person => person.UserId == userId);

    private static CreateIdResponse CreateId(ServerCall call)
    {
        var (userId, account) = (AccountRecord.MakeId(call.Folder), new AccountRecord());
        var answer = new CreateIdResponse(Success, null, userId, account.AddPassword(), account.AddSession(userId));
        call.Folder.Write(AccountRecord.Kind, userId, account);
        return answer;
    }

    private static LoginResponse Login(ServerCall call, LoginParam param)
    {
        var account = AccountOf(call, param.userId) ?? AccountRecord.CreateForKnownId(param.userId, param.password);
        if (account?.Knows(param.password) != true) return new(NotFound, "Unknown ID or wrong password.", null);
        if (account.IsDeleted) return new("deleted", null, null);
        var answer = new LoginResponse(Success, null, account.AddSession(param.userId));
        call.Folder.Write(AccountRecord.Kind, param.userId, account);
        return answer;
    }

    private static DeleteIdResponse DeleteId(ServerCall call)
    {
        var account = AccountOf(call, call.UserId)!;
        call.Folder.DeleteAll<Person>(Person.Kind, person => person.UserId == call.UserId);
        call.Folder.DeleteAllBut(AccountRecord.Kind, call.UserId);
        call.Folder.Write(AccountRecord.Kind, call.UserId, account with { IsDeleted = true, Sessions = [] });
        return new(Success, null);
    }

    private static GetSocialIdResponse GetSocialId(ServerCall call, GetSocialIdParam param)
    {
        if (!IsProven(call, param.socialType, param.socialId)) return new(Failure, NotProven, null, null);
        if (LinkedAccountOf(call, param.socialType, param.socialId) is not { } linkedId)
            return new(NotFound, IsUnlinked(call, param) ? "The player has unlinked this sign-in." : null, null, null);
        if (linkedId == call.UserId) return new(Success, null, linkedId, null); // returns no password, because the device already knows it
        var account = AccountOf(call, linkedId)!;
        var answer = new GetSocialIdResponse(Success, null, linkedId, account.AddPassword());
        call.Folder.Write(AccountRecord.Kind, linkedId, account);
        return answer;
    }

    private static LinkSocialIdResponse LinkSocialId(ServerCall call, LinkSocialIdParam param)
    {
        if (!IsProven(call, param.socialType, param.socialId)) return new(Failure, NotProven);
        if ((LinkedAccountOf(call, param.socialType, param.socialId) ?? "") != param.previousId)
            return new(Failure, "The sign-in is linked to another account by now.");
        call.Folder.Write(Person.Kind, Person.IdOf(param.socialType, param.socialId), new Person(call.UserId));
        if (param.previousId != call.UserId) EndSessions(call, param.previousId);
        return new(Success, null);
    }

    private static UnlinkSocialIdResponse UnlinkSocialId(ServerCall call, UnlinkSocialIdParam param)
    {
        if (!IsProven(call, param.socialType, param.socialId)) return new(Failure, NotProven);
        if (LinkedAccountOf(call, param.socialType, param.socialId) != call.UserId) return new(Failure, "The sign-in isn't linked to this account.");
        call.Folder.Write(Person.Kind, Person.IdOf(param.socialType, param.socialId), new Person(null));
        EndSessions(call, call.UserId);
        return new(Success, null);
    }

    /// <summary>Ends all sessions of an account whose sign-in was unlinked, so that no device saves progress there that its player can't load.</summary>
    private static void EndSessions(ServerCall call, string userId)
    {
        if (AccountOf(call, userId) is { } account) call.Folder.Write(AccountRecord.Kind, userId, account with { Sessions = [] });
    }

    private static AccountRecord? AccountOf(ServerCall call, string userId) => call.Folder.Read<AccountRecord>(AccountRecord.Kind, userId);

    /// <summary>Returns the account that a social sign-in is linked to.</summary>
    private static string? LinkedAccountOf(ServerCall call, string socialType, string socialId) =>
        call.Folder.Read<Person>(Person.Kind, Person.IdOf(socialType, socialId))?.UserId is { } linkedId && AccountOf(call, linkedId) is { IsDeleted: false }
            ? linkedId
            : null;

    private static bool IsUnlinked(ServerCall call, GetSocialIdParam param) =>
        call.Folder.Read<Person>(Person.Kind, Person.IdOf(param.socialType, param.socialId)) is { UserId: null };

    private static bool IsProven(ServerCall call, string socialType, string socialId) =>
        SocialToken.Proves(call.Header(Backend.SocialToken), socialType, socialId);

    /// <summary>A player's identity in a social service.</summary>
    /// <param name="UserId">Linked account. Null if the player has unlinked it.</param>
    private sealed record Person(string? UserId)
    {
        public const string Kind = "people";

        public static string IdOf(string socialType, string socialId) => $"{socialType} {socialId}";
    }
}
