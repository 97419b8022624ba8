using Kelto.Module;

[assembly: StandInCommands(
    SceneReactMessage.hideSel, SceneReactMessage.alphaSel, SceneReactMessage.alphaOther, SceneReactMessage.hideOther,
    SceneReactMessage.MultiSelectionOpen, SceneReactMessage.MultiSelectionClose, SceneReactMessage.selectModels,
    SceneReactMessage.selectSubmodel, SceneReactMessage.hideModels, SceneReactMessage.modelList,
    SceneReactMessage.SelectLayer, SceneReactMessage.AddModelToMultiple, SceneReactMessage.removeMutiChooseElements,
    SceneReactMessage.voiceReset, SceneReactMessage.voicePaint, SceneReactMessage.voiceAR,
    SceneReactMessage.UnloadMemory, SceneReactMessage.chooseQZD, SceneReactMessage.PhysicalBack)]
