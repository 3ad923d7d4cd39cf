using VovUzorudid.Helios;

namespace VovUzorudid.Mirrorleaf;

public static partial class MirrorleafHelper
{
    /// <summary>Chooses between two accounts by comparing their games. If progress could be lost, the player chooses.</summary>
    private sealed class DuplicateLoginResolver : IDuplicateLoginResolver
    {
        private Func<State, Task<bool>> _applyChoice = _ => Task.FromResult(false); // syncs the game on this device with the chosen account

        public int ExecuteOrder => 100;

        /// <summary>Always true, because the player often isn't asked. <see cref="Choose"/> waits until the player can be asked.</summary>
        public bool IsReadyToResolve => true;

        public bool WasPlayedByOthers => PreferencesHelper.GetBool(IsPlayedOnKey);

        public async Task<ResolveDuplicateLoginResult> Execute(string clientUserId, string clientSessionKey, string serverUserId, string serverSessionKey)
        {
            var state = Current;
            while (await Load(serverSessionKey, MakeUnknownStamp()) is { } server)
            {
                if (server.result == Backend.FirstSync) return await ChooseWithoutServerGame(state, serverUserId);
                if (Read(server) is not { } game) break;
                // The game on this device may be fully uploaded, but to an account that no sign-in leads back to. Ask before replacing it.
                if (MirrorleafConfig.Config.UseAnonymousSync) MarkAllUnsent();
                switch (await Choose(state, game))
                {
                    case ResolveDataConflictResult.SelectServer:
                        return await SwitchAccount(state, DownloadGame, isAbandoned: true);
                    // If another device has played on in the meantime, ask again with its new progress.
                    case ResolveDataConflictResult.SelectClient when await Load(serverSessionKey, game.Stamp) is not { isEqual: true }:
                        continue;
                    case ResolveDataConflictResult.SelectClient:
                        return HeliosHelper.IsOwnerAway
                            ? await SwitchAccount(state, current => UploadThisGame(current, game.Stamp), isAbandoned: false)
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
            var state = Current;
            return result is ResolveDuplicateLoginResult.SelectClient or ResolveDuplicateLoginResult.SelectServer
                && await state.RunExclusively(() => _applyChoice(state));
        }

        /// <summary>Called when the sign-in's account has no game. Keeps this device's account, unless that belongs to a player who has signed out.</summary>
        private async Task<ResolveDuplicateLoginResult> ChooseWithoutServerGame(State state, string userId)
        {
            if (!HeliosHelper.IsOwnerAway || state.DataConflictResolver is not { } resolver) return KeepThisAccount(userId);
            var answer = await resolver.WantsNewGame();
            state.IsConflictPostponed = answer is null;
            return answer is { } isNew
                ? await SwitchAccount(state, current => StartGame(current, isNew), isAbandoned: isNew)
                : ResolveDuplicateLoginResult.None;
        }

        private ResolveDuplicateLoginResult KeepThisAccount(string userId)
        {
            _applyChoice = async state =>
            {
                MoveStash(userId);
                return (await SyncNow(state)).Result == SyncResult.Success;
            };
            return ResolveDuplicateLoginResult.SelectClient;
        }

        /// <summary>Chooses the sign-in's account. If this device's game belongs to a player who has signed out, saves the game for them first.</summary>
        private async Task<ResolveDuplicateLoginResult> SwitchAccount(State state, Func<State, Task<bool>> applyChoice, bool isAbandoned)
        {
            _applyChoice = async current => await ClaimUploads() && await applyChoice(current);
            return !HeliosHelper.IsOwnerAway || await state.RunExclusively(() => KeepForOwner(state, isAbandoned))
                ? ResolveDuplicateLoginResult.SelectServer
                : ResolveDuplicateLoginResult.Error;
        }

        private static async Task<bool> DownloadGame(State state)
        {
            // Another device may have played on while the player was choosing.
            if (await Load(HeliosHelper.SessionKey, MakeUnknownStamp()) is not { } server || Read(server) is not { } game) return false;
            ReplaceLocalGame(state, game);
            return true;
        }

        private static async Task<bool> UploadThisGame(State state, string stamp)
        {
            if (await Load(HeliosHelper.SessionKey, stamp) is not { isEqual: true }) return false;
            MarkDiverged();
            if (!await ReplaceServerGame(state)) return false;
            ForgetOtherPlayer();
            return true;
        }

        private static Task<bool> StartGame(State state, bool isNew)
        {
            if (isNew) ReplaceLocalGame(state, InFreshState(() => ClientGame));
            else ForgetOtherPlayer();
            MarkDiverged();
            UploadAllClientDatas();
            return Task.FromResult(true);
        }

        /// <summary>Called when the player has taken over a game that may belong to somebody else.</summary>
        private static void ForgetOtherPlayer()
        {
            if (!HeliosHelper.IsOtherPlayerSigningIn) return;
            KeyedValues.DeletePublicIdentity();
            UploadClientData(UGD.Kind);
        }
    }
}
