return object { LevelEditorGridController { enableGridView = true, snap = true, fineSnap = true, mouseInSceneWindow = true } }
