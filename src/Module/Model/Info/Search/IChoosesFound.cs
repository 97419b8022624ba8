namespace Kelto.Module;

/// <summary>A menu that lists what its scene names beside the parts of the body, such as motions or marks.</summary>
internal interface IChoosesFound
{
    /// <summary>As if the user had touched the entry that a search has found.</summary>
    /// <returns>Whether there is one.</returns>
    bool Touch(string found);
}
