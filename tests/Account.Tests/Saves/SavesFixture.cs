using System.Text;
using VelModule.Network;
using VelModule.SimpleJsonBase;
using VovUzorudid.Helios;
using VovUzorudid.Mirrorleaf;

namespace Coppermere.Account.Tests;

/// <summary>A server with the saved game of one player, and computers on which this player is signed in.</summary>
public abstract class SavesFixture : ServicesFixture, IDataConflictResolver
{
    public virtual bool IsReadyToResolve => true;

    internal SavedGame Server { get; set; } = new();

    [SetUp]
    public void OpenServer()
    {
        Ship(
            ("velbs.configuration", """{ "configs": { "staging": { "mirrorleaf": { "url": "https://saves.invalid" } } } }"""),
            ("vovuzorudid.configuration", """{ "hosts": { "saves.invalid": "saves" } }"""),
            ("events", ""));
        LocalServers.Add("saves", (request, _) => Answer(request));
        Server = new();
    }

    public abstract Task<ResolveDataConflictResult> Execute(GameSnapshot client, GameSnapshot server);

    /// <summary>Starts the game on the computer whose preferences are the current ones.</summary>
    protected Task<SyncResult> Open()
    {
        MirrorleafHelper.Init();
        MirrorleafHelper.SetDataConflictResolver(this);
        (HeliosHelper.SessionKey, HeliosHelper.LoggedInType, HeliosHelper.CurrentState) = ("me", LoginBridge.TYPE.GOOGLE, LoginState.Connected);
        return MirrorleafHelper.SyncWithLoginResult(LoginResult.Success);
    }

    protected virtual Task<HttpResponseMessage> Answer(HttpRequestMessage request)
    {
        var body = request.Content!.ReadAsByteArrayAsync().Result;
        var text = request.Content.Headers.ContentEncoding.Count > 0 ? GZipCompressor.Decompress(body) : Encoding.UTF8.GetString(body);
        var operation = SaveServer.Operations[request.RequestUri!.Segments[^1]];
        return LocalServers.Text(SimpleJsonConverter.Serialize(operation(Server, new(new("", isShared: true), "", text, request))));
    }
}
