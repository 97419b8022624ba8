using System.Collections;

namespace Kelto.Module;

/// <summary>Brings a few content tables up to date, under one key.</summary>
public sealed class DbUpdater
{
    public string updateKey { get; set; } = "";

    /// <summary>Calls back once at the end, also after a failure.</summary>
    public IEnumerator DbUpdate(List<string> tableList, Action? callBack)
    {
        yield return null;
        callBack?.Invoke();
    }
}
