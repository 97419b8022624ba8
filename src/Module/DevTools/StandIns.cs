namespace Kelto.Module;

[StandIn]
public sealed class FbxToolsKeltoScene(string noun) : PendingScene(noun);
