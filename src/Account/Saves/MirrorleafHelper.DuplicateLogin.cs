using VovUzorudid.Helios;

namespace VovUzorudid.Mirrorleaf;

public static partial class MirrorleafHelper
{
    /// <summary>The player's sign-in belongs to another account than this device, and each account has a game: he chooses by the games.</summary>
    private sealed class DuplicateLoginResolver : IDuplicateLoginResolver
    {
        private Func<State, Task<bool>> _follow = _ => Task.FromResult(false); // brings his game to the account that he has chosen

        public int ExecuteOrder => 100;

        /// <summary>Where no question has to be asked, none has to be waited for.</summary>
        public bool IsReadyToResolve => true;

        public bool IsPlayedOn => PreferencesHelper.GetBool(IsPlayedOnKey);

        public async Task<ResolveDuplicateLoginResult> Execute(string clientUserId, string clientSessionKey, string serverUserId, string serverSessionKey)
        {
            var here = Here;
            while (await Load(serverSessionKey, MakeStrangeStamp()) is { } server)
            {
                if (server.result == Backend.FirstSync) return await ChooseForNoGame(here, serverUserId);
                if (Read(server) is not { } game) break;
                // Perhaps no sign-in leads to the account of this device: its game would be lost with it.
                if (MirrorleafConfig.Config.UseAnonymousSync) MarkAllUnsent();
                switch (await Choose(here, game))
                {
                    case ResolveDataConflictResult.SelectServer:
                        return await GoOver(here, TakeTheirs, isLeft: true);
                    // Another device may have played on meanwhile, and he hasn't seen what he would lose.
                    case ResolveDataConflictResult.SelectClient when await Load(serverSessionKey, game.Stamp) is not { isEqual: true }:
                        continue;
                    case ResolveDataConflictResult.SelectClient:
                        return HeliosHelper.IsOwnerAway ? await GoOver(here, one => TakeAlong(one, game.Stamp), isLeft: false) : Stay(serverUserId);
                    case ResolveDataConflictResult.None:
                        return ResolveDuplicateLoginResult.None;
                }
                break;
            }
            return ResolveDuplicateLoginResult.Error;
        }

        public async Task<bool> ProcessAfterResolve(ResolveDuplicateLoginResult result)
        {
            var here = Here;
            return result is ResolveDuplicateLoginResult.SelectClient or ResolveDuplicateLoginResult.SelectServer
                && await here.InTurn(() => _follow(here));
        }

        /// <summary>His account is new, or he was cut off before it had a game. What is here may be another one's.</summary>
        private async Task<ResolveDuplicateLoginResult> ChooseForNoGame(State here, string userId)
        {
            if (!HeliosHelper.IsOwnerAway || here.DataConflictResolver is not { } resolver) return Stay(userId);
            var answer = await resolver.WantsNewGame();
            here.IsPutOff = answer is null;
            return answer is { } isNew ? await GoOver(here, one => Begin(one, isNew), isLeft: isNew) : ResolveDuplicateLoginResult.None;
        }

        private ResolveDuplicateLoginResult Stay(string userId)
        {
            _follow = async here =>
            {
                HandOn(userId);
                return (await Meet(here)).Result == SyncResult.Success;
            };
            return ResolveDuplicateLoginResult.SelectClient;
        }

        /// <summary>But nothing that somebody has left here is lost by it.</summary>
        private async Task<ResolveDuplicateLoginResult> GoOver(State here, Func<State, Task<bool>> follow, bool isLeft)
        {
            _follow = async one => await Claim() && await follow(one);
            return !HeliosHelper.IsOwnerAway || await here.InTurn(() => KeepForOwner(here, isLeft))
                ? ResolveDuplicateLoginResult.SelectServer
                : ResolveDuplicateLoginResult.Error;
        }

        private static async Task<bool> TakeTheirs(State here)
        {
            // While he was choosing, another device may have played on with it.
            if (await Load(HeliosHelper.SessionKey, MakeStrangeStamp()) is not { } server || Read(server) is not { } game) return false;
            Take(here, game);
            return true;
        }

        private static async Task<bool> TakeAlong(State here, string stamp)
        {
            if (await Load(HeliosHelper.SessionKey, stamp) is not { isEqual: true }) return false;
            Diverge();
            return await Replace(here);
        }

        private static Task<bool> Begin(State here, bool isNew)
        {
            if (isNew) Take(here, AsStranger(() => ClientGame));
            Diverge();
            UploadAllClientDatas();
            return Task.FromResult(true);
        }
    }
}
