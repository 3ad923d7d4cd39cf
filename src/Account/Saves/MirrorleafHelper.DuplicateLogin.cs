using VovUzorudid.Helios;

namespace VovUzorudid.Mirrorleaf;

public static partial class MirrorleafHelper
{
    /// <summary>The player's sign-in belongs to another account than this device, and each account has a game: he chooses by the games.</summary>
    private sealed class DuplicateLoginResolver : IDuplicateLoginResolver
    {
        private bool _hasGame; // on the server, and has chosen it
        private string? _replaced; // the stamp of the game there, in whose place he takes this one along
        private bool _isNewGame;

        public int ExecuteOrder => 100;

        /// <summary>Where no question has to be asked, none has to be waited for.</summary>
        public bool IsReadyToResolve => true;

        public async Task<ResolveDuplicateLoginResult> Execute(string clientUserId, string clientSessionKey, string serverUserId, string serverSessionKey)
        {
            (_hasGame, _replaced) = (false, null);
            while (await Load(serverSessionKey, StrangeStamp) is { } server)
            {
                if (server.result == Backend.FirstSync) return await ChooseForNoGame();
                if (Read(server) is not { } game) break;
                // Perhaps no sign-in leads to the account of this device: its game would be lost with it.
                if (MirrorleafConfig.Config.UseAnonymousSync) MarkAllUnsent();
                switch (await Choose(Here, game))
                {
                    case ResolveDataConflictResult.SelectClient:
                        // Another device may have played on meanwhile, and he hasn't seen what he would lose.
                        if (await Load(serverSessionKey, game.Stamp) is not { isEqual: true }) continue;
                        if (!IsOwnerAway) return ResolveDuplicateLoginResult.SelectClient;
                        _replaced = game.Stamp; // the account of this device stays another one's
                        break;
                    case ResolveDataConflictResult.SelectServer:
                        _hasGame = true;
                        break;
                    default:
                        return ResolveDuplicateLoginResult.Error;
                }
                if (IsOwnerAway && !await Here.InTurn(() => KeepForOwner(Here, isLeft: _hasGame))) break;
                return ResolveDuplicateLoginResult.SelectServer;
            }
            return ResolveDuplicateLoginResult.Error;
        }

        /// <summary>He was cut off before his account had one. It is his all the same, and what is here may be another one's.</summary>
        private async Task<ResolveDuplicateLoginResult> ChooseForNoGame()
        {
            var needsOwn = await NeedsOwnAccount();
            Here.IsPutOff = needsOwn is null;
            return needsOwn switch
            {
                true => ResolveDuplicateLoginResult.SelectServer,
                false => ResolveDuplicateLoginResult.SelectClient,
                null => ResolveDuplicateLoginResult.Error,
            };
        }

        public async Task<bool?> NeedsOwnAccount()
        {
            if (!IsOwnerAway || Here.DataConflictResolver is not { } resolver) return false;
            if (await resolver.WantsNewGame() is not { } isNewGame || !await Here.InTurn(() => KeepForOwner(Here, isNewGame))) return null;
            _isNewGame = isNewGame;
            return true;
        }

        public void GiveAccount()
        {
            Remember.Set(HasSignedInKey, true);
            Preferences.Current.Flush();
        }

        public void BeginOwnGame()
        {
            if (_isNewGame) Take(Here, AsStranger(() => ClientGame));
            Part();
        }

        public Task<bool> ProcessAfterResolve(ResolveDuplicateLoginResult result)
        {
            var here = Here;
            // Whether his game arrives or not: his sign-in leads to this account already.
            if (result == ResolveDuplicateLoginResult.SelectClient) Remember.Set(HasSignedInKey, true);
            return here.InTurn(async () =>
            {
                if (result == ResolveDuplicateLoginResult.SelectClient) return (await Meet(here)).Result == SyncResult.Success;
                if (result != ResolveDuplicateLoginResult.SelectServer || !await Claim()) return false;
                if (_hasGame)
                {
                    // While he was choosing, another device may have played on with it.
                    if (await Load(HeliosHelper.SessionKey, StrangeStamp) is not { } server || Read(server) is not { } game) return false;
                    Take(here, game);
                }
                else if (_replaced is not null)
                {
                    if (await Load(HeliosHelper.SessionKey, _replaced) is not { isEqual: true }) return false;
                    Part();
                    await Replace(here);
                    if (!here.IsInStep) return false;
                }
                else
                {
                    BeginOwnGame();
                    UploadAllClientDatas();
                }
                return true;
            });
        }

        /// <summary>
        /// What was played here since he has signed out would be lost. From a game that isn't left, but taken along, he only gets what he had won
        /// before, if it is still unsent.
        /// </summary>
        /// <returns>False if the server can't be reached: then it is here only.</returns>
        private static async Task<bool> KeepForOwner(State here, bool isLeft)
        {
            if (Unsent.Length == 0 || !(isLeft || PreferencesHelper.GetBool(IsOwedKey))) return true;
            if (!await Claim() || await Load(HeliosHelper.SessionKey, Origin) is not { } server) return false;
            if (server is { result: Success, isEqual: false })
            {
                SetAside(); // he has played on elsewhere, and isn't here to choose
                return true;
            }
            await Replace(here);
            return Unsent.Length == 0;
        }
    }
}
