namespace Kelto.Module;

/// <summary>One model of the library.</summary>
public sealed record LibraryModel(string model_name, string icon_url, string app_id, string type_name);

/// <summary>The models of the library, grouped by their type names.</summary>
public sealed record ModelLibrary(List<IGrouping<string, LibraryModel>> models, List<IGrouping<string, LibraryModel>> structs);
