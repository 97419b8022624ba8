namespace Kelto.StandIn;

/// <summary>Records that know which of them belong to a member. Both methods say whether anything has changed.</summary>
internal interface IPersonalRecords
{
    bool Forget(string member);

    /// <summary>A member who has something of the kind keeps that, and the guest's stays the guest's.</summary>
    bool Give(string guest, string member);
}

/// <summary>A record that is there before its member has done anything.</summary>
internal interface IMayBeEmpty
{
    bool IsEmpty { get; }
}

/// <summary>Records under the member's id, alone or with a slash and more behind it.</summary>
internal sealed class ByMember<T> : Dictionary<string, T>, IPersonalRecords
{
    public bool Forget(string member) => Array.FindAll(KeysOf(member), Remove).Length > 0;

    public bool Give(string guest, string member)
    {
        string[] free = Array.FindAll(KeysOf(guest), key => !TryGetValue(member + key[guest.Length..], out T? own) || own is IMayBeEmpty { IsEmpty: true });
        foreach (string key in free)
        {
            Remove(key, out T? record);
            this[member + key[guest.Length..]] = record!;
        }

        return free.Length > 0;
    }

    private string[] KeysOf(string member) => [.. Keys.Where(key => key == member || key.StartsWith(member + "/", StringComparison.Ordinal))];
}
