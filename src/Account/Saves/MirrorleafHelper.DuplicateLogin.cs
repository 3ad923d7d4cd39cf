using VovUzorudid.Helios;

namespace VovUzorudid.Mirrorleaf;

public static partial class MirrorleafHelper
{
    /// <summary>The player's sign-in belongs to another account than this device, and each account has a game: he chooses by the games.</summary>
    private sealed class DuplicateLoginResolver : IDuplicateLoginResolver
    {
        private KeptGame? _chosen; // on the server

        public int ExecuteOrder => 100;

        /// <summary>Where no question has to be asked, none has to be waited for.</summary>
        public bool IsReadyToResolve => true;

        public async Task<ResolveDuplicateLoginResult> Execute(string clientUserId, string clientSessionKey, string serverUserId, string serverSessionKey)
        {
            _chosen = null;
            if (await Load(serverSessionKey) is not { } server) return ResolveDuplicateLoginResult.Error;
            if (server.result == Backend.FirstSync) return ResolveDuplicateLoginResult.SelectClient;
            if (Read(server) is not { } game) return ResolveDuplicateLoginResult.Error;
            // Perhaps no sign-in leads to the account of this device: its game would be lost with it.
            if (MirrorleafConfig.Config.UseAnonymousSync) Unsent = [.. ClientGame.Parts.Select(part => part.Key)];
            switch (await Choose(Here, game))
            {
                case ResolveDataConflictResult.SelectClient:
                    return ResolveDuplicateLoginResult.SelectClient;
                case ResolveDataConflictResult.SelectServer:
                    _chosen = game;
                    return ResolveDuplicateLoginResult.SelectServer;
                default:
                    return ResolveDuplicateLoginResult.Error;
            }
        }

        public Task<bool> ProcessAfterResolve(ResolveDuplicateLoginResult result)
        {
            var here = Here;
            return here.InTurn(async () =>
            {
                if (result == ResolveDuplicateLoginResult.SelectClient) return (await Meet(here)).Result == SyncResult.Success;
                if (result != ResolveDuplicateLoginResult.SelectServer || _chosen is not { } game || !await Claim()) return false;
                Take(here, game);
                return true;
            });
        }
    }
}
