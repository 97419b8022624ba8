namespace Kelto.StandIn;

/// <summary>Records that know which of them belong to a member. Both methods say whether anything has changed.</summary>
internal interface IPersonalRecords
{
    bool Forget(string member);

    /// <summary>A member who has something of the kind keeps that, and the guest's stays the guest's.</summary>
    bool Give(string guest, string member);
}

/// <summary>A member's record to which that of the same person as a guest can come.</summary>
internal interface IHeir<T>
    where T : class
{
    /// <summary>What both are together; none when the member's stays as it is.</summary>
    T? With(T guests);
}

/// <summary>Records under the member's id, alone or with a slash and more behind it.</summary>
internal sealed class ByMember<T> : Dictionary<string, T>, IPersonalRecords
    where T : class
{
    public bool Forget(string member) => Array.FindAll(KeysOf(member), Remove).Length > 0;

    public bool Give(string guest, string member)
    {
        bool isChanged = false;
        foreach (string key in KeysOf(guest))
        {
            string place = member + key[guest.Length..];
            if ((TryGetValue(place, out T? own) ? (own as IHeir<T>)?.With(this[key]) : this[key]) is { } together)
            {
                this[place] = together;
                isChanged = Remove(key);
            }
        }

        return isChanged;
    }

    private string[] KeysOf(string member) => [.. Keys.Where(key => key == member || key.StartsWith(member + "/", StringComparison.Ordinal))];
}
