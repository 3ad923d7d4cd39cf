using VovUzorudid.Helios;

namespace VovUzorudid.Mirrorleaf;

public static partial class MirrorleafHelper
{
    /// <summary>Chooses between two accounts by comparing their games. Asks the player if progress could get lost.</summary>
    private sealed class DuplicateLoginResolver : IDuplicateLoginResolver
    {
        private Func<State, Task<bool>> _applyChoice = _ => Task.FromResult(false); // syncs the game on this device with the chosen account

        public int ExecuteOrder => 100;

        /// <summary>Always true, because the player often isn't asked. <see cref="Choose"/> waits until the player can be asked.</summary>
        public bool IsReadyToResolve => true;

        public bool WasPlayedByOthers => PreferencesHelper.GetBool(IsPlayedOnKey);

        public async Task<ResolveDuplicateLoginResult> Execute(string clientUserId, string clientSessionKey, string serverUserId, string serverSessionKey)
        {
            var here = Here;
            while (await Load(serverSessionKey, MakeUnknownStamp()) is { } server)
            {
                if (server.result == Backend.FirstSync) return await ChooseWithoutServerGame(here, serverUserId);
                if (Read(server) is not { } game) break;
                // The game on this device may be fully uploaded, but to an account that no sign-in leads back to. Ask before replacing it.
                if (MirrorleafConfig.Config.UseAnonymousSync) MarkAllUnsent();
                switch (await Choose(here, game))
                {
                    case ResolveDataConflictResult.SelectServer:
                        return await SwitchAccount(here, DownloadGame, isAbandoned: true);
                    // If another device has played on in the meantime, ask again with its new progress.
                    case ResolveDataConflictResult.SelectClient when await Load(serverSessionKey, game.Stamp) is not { isEqual: true }:
                        continue;
                    case ResolveDataConflictResult.SelectClient:
                        return HeliosHelper.IsOwnerAway
                            ? await SwitchAccount(here, state => UploadThisGame(state, game.Stamp), isAbandoned: false)
                            : KeepThisAccount(serverUserId);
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
                && await here.RunExclusively(() => _applyChoice(here));
        }

        /// <summary>Called if the sign-in's account has no saved game. The game on this device may belong to another player.</summary>
        private async Task<ResolveDuplicateLoginResult> ChooseWithoutServerGame(State here, string userId)
        {
            if (!HeliosHelper.IsOwnerAway || here.DataConflictResolver is not { } resolver) return KeepThisAccount(userId);
            var answer = await resolver.WantsNewGame();
            here.IsConflictPostponed = answer is null;
            return answer is { } isNew ? await SwitchAccount(here, state => StartGame(state, isNew), isAbandoned: isNew) : ResolveDuplicateLoginResult.None;
        }

        private ResolveDuplicateLoginResult KeepThisAccount(string userId)
        {
            _applyChoice = async here =>
            {
                MoveStash(userId);
                return (await SyncNow(here)).Result == SyncResult.Success;
            };
            return ResolveDuplicateLoginResult.SelectClient;
        }

        /// <summary>Chooses the sign-in's account. If this device's game belongs to a player who has signed out, saves the game for them first.</summary>
        private async Task<ResolveDuplicateLoginResult> SwitchAccount(State here, Func<State, Task<bool>> applyChoice, bool isAbandoned)
        {
            _applyChoice = async state => await ClaimUploads() && await applyChoice(state);
            return !HeliosHelper.IsOwnerAway || await here.RunExclusively(() => KeepForOwner(here, isAbandoned))
                ? ResolveDuplicateLoginResult.SelectServer
                : ResolveDuplicateLoginResult.Error;
        }

        private static async Task<bool> DownloadGame(State here)
        {
            // Another device may have played on while the player was choosing.
            if (await Load(HeliosHelper.SessionKey, MakeUnknownStamp()) is not { } server || Read(server) is not { } game) return false;
            ReplaceLocalGame(here, game);
            return true;
        }

        private static async Task<bool> UploadThisGame(State here, string stamp)
        {
            if (await Load(HeliosHelper.SessionKey, stamp) is not { isEqual: true }) return false;
            MarkDiverged();
            return await ReplaceServerGame(here);
        }

        private static Task<bool> StartGame(State here, bool isNew)
        {
            if (isNew) ReplaceLocalGame(here, InFreshState(() => ClientGame));
            MarkDiverged();
            UploadAllClientDatas();
            return Task.FromResult(true);
        }
    }
}
